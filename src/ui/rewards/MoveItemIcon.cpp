#include "ui/rewards/MoveItemIcon.h"

#include <algorithm>

#include "app/SEManager.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"

COMPONENT(MoveItemIcon, Component)
FIELDS(MoveItemIcon, picture, numText, looks)
FIELDS(MoveIconLook, type, picture, size, sound)

const MoveIconLook* MoveItemIcon::Look() const {
    for (const MoveIconLook& each : looks)
        if (each.type == iconType) return &each;
    return nullptr;
}

void MoveItemIcon::SetType(MoveIconType type, int itemId) {
    iconType = type;
    const MoveIconLook* look = Look();
    if (!look) return;
    std::string name = look->picture;
    if (name.ends_with('_')) name += std::to_string(itemId);
    picture->sprite = sprite(name);
    Vec2 own = picture->sprite->size;
    picture->object.resize(own * (look->size / std::max(own.x, own.y)));
}

void MoveItemIcon::SetSprite(Ref<Sprite> to, int order) {
    picture->sprite = to;
    SetSortingOrder(order);
}

void MoveItemIcon::SetSortingOrder(int order) { object.get<Canvas>()->order = order; }

void MoveItemIcon::SetItemNum(int amount) {
    numText->text = LocalizeHolder::INSTANCE->GetText("common_number_plus", amount);
    numText->object.show();
}

Vec2 MoveItemIcon::GetSize() const { return picture->object.rect().size; }

void MoveItemIcon::PlaySE() const {
    if (const MoveIconLook* look = Look()) SEManager::Play(look->sound);
}
