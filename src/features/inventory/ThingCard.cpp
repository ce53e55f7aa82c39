#include "features/inventory/ThingCard.h"

#include "core/tables/TextFormat.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"

COMPONENT(ThingCard, Component)
FIELDS(ThingCard, picture, countText)
HANDLERS(ThingCard, OnPointerClickInternal)

void ThingCard::Init(int id, int count, const Ref<Sprite>& sprite, const Action<int>& onPointerClick) {
    ownId = id;
    picture->sprite = sprite;
    OnPointerClick = onPointerClick;
    SetCount(count);
}

void ThingCard::SetCount(int count) {
    constexpr float PALE = 0.5f;
    ownCount = count;
    picture->color.a = count > 0 ? 1 : PALE;
    if (countText) countText->text = "×" + formatAmount(count);
}
