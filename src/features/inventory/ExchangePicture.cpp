#include "features/inventory/ExchangePicture.h"

#include "core/tables/TextFormat.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"

COMPONENT(ExchangePicture, Component)
FIELDS(ExchangePicture, gives, gets, givesCount, getsCount)

void ExchangePicture::Show(const Ref<Sprite>& given, int givenCount, const Ref<Sprite>& gained,
                           int gainedCount) {
    gives->sprite = given;
    gets->sprite = gained;
    givesCount->text = "×" + formatAmount(givenCount);
    getsCount->text = "+" + formatAmount(gainedCount);
}
