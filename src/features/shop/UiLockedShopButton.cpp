#include "features/shop/UiLockedShopButton.h"

#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"

COMPONENT(UiLockedShopButton, Component)
FIELDS(UiLockedShopButton, text)

void UiLockedShopButton::Init(int unlockLevel) {
    text->text = LocalizeHolder::INSTANCE->GetText("menu_shop_status_release_lv", unlockLevel);
}
