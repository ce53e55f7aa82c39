#include "features/purchase/PlayTill.h"

#include <utility>

#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "ui/popups/UiPopupOpening.h"

COMPONENT(PlayTill, Component)
FIELDS(PlayTill, product, name, price)
HANDLERS(PlayTill, OnBtnPay, OnBtnLeave)

void PlayTill::Init(const Offer& offer, const Func<void(bool)>& onDecided) {
    product->sprite = sprite(offer.picture);
    name->text = offer.name;
    price->text = offer.price;
    decided = onDecided;
}

void PlayTill::Decide(bool isPaid) {
    if (!decided) return;
    UiPopupOpening::Close(object);
    std::exchange(decided, {})(isPaid);
}
