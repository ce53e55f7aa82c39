/*
 * Shows the picture of one dress and keeps its id, which the click handler and CharaID use
 * afterwards.
 */
#include "features/dresses/UiDressupItemIcon.h"

#include "app/SpriteDirectory.h"
#include "core/tables/CharaDressHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"

COMPONENT(UiDressupItemIcon, Component)
FIELDS(UiDressupItemIcon, icon, checkMark, rentalMark)
HANDLERS(UiDressupItemIcon, OnClick)

void UiDressupItemIcon::Init(int charaDressId, bool gray) {
    constexpr float PALE = 0.5f;
    dressId = charaDressId;
    // Sets full opacity as well, so an icon that was pale recovers when Init runs again.
    icon->color.a = gray ? PALE : 1;
    SetupImage();
}

void UiDressupItemIcon::SetupImage() {
    icon->sprite = SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::CHARA_DRESS_THUMB, dressId);
}

int UiDressupItemIcon::CharaID() const {
    Ref<CharaDress> dress = CharaDressHolder::INSTANCE->FindById(dressId);
    // 0 stands for a dress that isn't in the table.
    return dress ? dress->chara_id : 0;
}
