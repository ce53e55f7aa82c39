#include "features/dresses/DressUpShopButton.h"

#include "app/SpriteDirectory.h"
#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/records/DressData.h"
#include "core/tables/CharaDressShopHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "features/dresses/UiDressUpItemListPopup.h"
#include "ui/texts/UiTextTimeProgress.h"

COMPONENT(DressUpShopButton, Component)
FIELDS(DressUpShopButton, image, timeText, remainingTimeObject, rentalCampaignDisplay, eventBonusIcon)
HANDLERS(DressUpShopButton, OnClick)

void DressUpShopButton::Init(const Ref<CharaDressShop>& shop) {
    constexpr int USUAL = 1;
    charaDressShop = shop;
    image->sprite = SpriteDirectory::Instance()->GetGroupSprite(
        shop->image_id == USUAL ? SpriteGroupType::DRESS_UP_SHOP_SKIN : SpriteGroupType::LIMITED_DRESS_SHOP,
        shop->image_id);
    remainingTimeObject->show(!shop->IsIndefiniteEndTime());
    if (!shop->IsIndefiniteEndTime()) timeText->StartProgress(CommonUtil::DeviceTime(), shop->GetEndTime());
}
void DressUpShopButton::OnClick() { UiDressUpItemListPopup::Open(charaDressShop); }

void DressUpShopButton::OnStarted() { start(Watch()); }
Routine DressUpShopButton::Watch() {
    for (;; co_await seconds(1)) {
        std::int64_t now = CommonUtil::DeviceTime();
        bool isCheaper = false, hasBonus = false;
        for (const Ref<CharaDress>& dress : charaDressShop->GetCharaDresses()) {
            isCheaper |= bool(UserDataManager::FindDressRentalPromotion(dress->id, now));
            hasBonus |= !UserDataManager::HasCharaDress(dress->id) &&
                        UserDataManager::IsPicnicBonusCharaDress(dress->id);
        }
        rentalCampaignDisplay->show(isCheaper);
        eventBonusIcon->show(hasBonus);
    }
}
