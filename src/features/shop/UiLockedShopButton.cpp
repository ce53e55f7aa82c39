#include "features/shop/UiLockedShopButton.h"

#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "features/shop/RewardLook.h"

COMPONENT(UiLockedShopButton, Component)
FIELDS(UiLockedShopButton, text, icon)

void UiLockedShopButton::Init(int unlockLevel, const PresentBoxItem& goods) {
    icon->sprite = RewardLook(goods).picture;
    text->text = LocalizeHolder::INSTANCE->GetText("menu_shop_status_release_lv", unlockLevel);
}
