#include "features/inventory/ExchangePicture.h"

#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"

COMPONENT(ExchangePicture, Component)
FIELDS(ExchangePicture, gives, gets, givesCount, getsCount)

void ExchangePicture::Show(const Ref<Sprite>& given, int givenCount, const Ref<Sprite>& gained,
                           int gainedCount) {
    gives->sprite = given;
    gets->sprite = gained;
    givesCount->text = "×" + std::to_string(givenCount);
    getsCount->text = "+" + std::to_string(gainedCount);
}
