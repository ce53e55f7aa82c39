#include "features/shop/DailyShop.h"

#include "core/CommonUtil.h"
#include "core/EventList.h"
#include "core/GameData.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/DailyShopEntity.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/SettingHolder.h"
#include "core/tables/ShopSlotHolder.h"
#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "features/shop/UiLockedShopButton.h"
#include "features/shop/UiShopArea.h"
#include "features/shop/UiShopButton.h"
#include "features/shop/UiShopMenuGroup.h"
#include "ui/texts/UiTextTimeProgress.h"

COMPONENT(DailyShop, ShopGroup)
FIELDS(DailyShop, goods, txtTimeUntilDailyShopUpdate, button, freeButton, pickupButton, lockedButton)
HANDLERS(DailyShop, OnEventRefreshDailyShop)

// ---- The day
std::int64_t DailyShop::NextReset(std::int64_t after) {
    std::int64_t hour = setting("shop_reset_time");  // in UTC
    std::int64_t today = after - after % CommonUtil::DAY + hour * 3600000;
    return today >= after ? today : today + CommonUtil::DAY;
}

void DailyShop::OnStarted() { start(WatchReset()); }
Routine DailyShop::WatchReset() {
    for (std::int64_t reset = NextReset(CommonUtil::DeviceTime());; co_await seconds(1)) {
        std::int64_t now = CommonUtil::DeviceTime();
        if (now <= reset) continue;
        reset = NextReset(now);
        EventList::Raise(&EventList::SyncWithServer);  // which tells of the new goods
    }
}

void DailyShop::OnEventRefreshDailyShop(int id, int) { start(RefreshDailyShop(id)); }
Routine DailyShop::RefreshDailyShop(int id) {
    ShopBlocker block;
    ServerReply reply = NetworkManager::Instance()->GetDailyShopList(id);  // raises OnRefreshShopArea
    co_await reply;
}

// ---- The shelf
static PresentBoxItem rewardOf(const DailyShopItem& offer) {
    return {offer.presentAmount, offer.presentCode, offer.presentType};
}
bool DailyShop::InitContents() {
    std::int64_t now = CommonUtil::DeviceTime();
    txtTimeUntilDailyShopUpdate->StartProgress(now, NextReset(now));
    // In the tutorial there is no server, and so nothing on offer.
    if (!NetworkManager::Instance()->offlineMode) offers = GameData::INSTANCE->dailyShopList->dailyShopItems;
    goods->DestroyContents();
    int open = ShopSlotHolder::INSTANCE->FindNumSlots(UserDataManager::GetLevel()).count;
    for (int i = 0; i < offers.size(); ++i)
        if (i < open)
            AddGoods(offers[i]);
        else if (Ref<ShopSlot> slot = ShopSlotHolder::INSTANCE->FindById(i + 1))
            instantiate(lockedButton, goods->contents)->Init(slot->unlock_lv, rewardOf(*offers[i]));
    goods->Init();
    return true;
}

static ShopPrice priceOf(const DailyShopItem& offer) {
    if (offer.coinPrice > 0) return {ShopCurrencyType::COIN, offer.coinPrice};
    if (offer.jewelPrice > 0) return {ShopCurrencyType::JEWEL, offer.jewelPrice};
    return {};
}

void DailyShop::AddGoods(const Ref<DailyShopItem>& offer) {
    ShopGoods sold;
    sold.reward = rewardOf(*offer);
    sold.price = priceOf(*offer);
    sold.endTime = NextReset(CommonUtil::DeviceTime());
    sold.OnPurchaseConfirm = {this, [this, offer](const Ref<UpdatedStatus>& status) { Buy(offer, *status); }};
    auto shown = goods->Add(offer->pickup ? pickupButton : sold.price.isFree() ? freeButton : button, sold);
    if (!offer->purchasedAt) return;
    shown->SetDisabled(LocalizeHolder::INSTANCE->GetText(sold.price.isFree() ? "menu_shop_label_obtain"
                                                                             : "menu_shop_label_purchased"));
}

void DailyShop::Buy(const Ref<DailyShopItem>& offer, const UpdatedStatus& status) {
    offer->purchasedAt = CommonUtil::DeviceTime();
    BuyDailyShopReq request;
    request.dailyShopId = offer->id;
    request.updatedStatus = status.ConvertToHash();
    Report(Api::BuyDailyShop, request, rewardOf(*offer));
    InitContents();
}
