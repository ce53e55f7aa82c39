// The shops.

#include "Balance.h"
#include "DailyShop.h"
#include "Handlers.h"
#include "Rewards.h"
#include "Rules.h"
#include "core/CommonUtil.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/DailyShopEntity.h"
#include "net/wire/ShopApi.h"

namespace {

void buyOffer(const BuyDailyShopReq& request, BoughtItemsRes& answer) {
    Ref<DailyShopItem> offer = GameData::INSTANCE->dailyShopList->dailyShopItems.find(
        [&](const Ref<DailyShopItem>& each) { return each->id == request.dailyShopId; });
    Rules::demand(bool(offer), "there is no offer " + std::to_string(request.dailyShopId) + " today");
    Rules::demand(!offer->purchasedAt, "the offer is sold out");
    offer->coinPrice > 0 ? Rules::payCoins(offer->coinPrice)
                         : Rules::payJewels(std::max(offer->jewelPrice, 0));
    offer->purchasedAt = CommonUtil::DeviceTime();

    UpdatedStatus counts;
    UserDataManager::AddPresentItem(offer->presentType, offer->presentCode, offer->presentAmount, counts,
                                    false);
    counts.UpdateXp(), counts.UpdateJewel(), counts.UpdateCoin();
    Balance::compare(request.updatedStatus, counts, "a purchase in the daily shop");
    if (offer->presentType != PresentType::PRESENT_BOX) return;
    answer.presentBoxItems = Rewards::drawBox(offer->presentCode);
    Rewards::give(answer.presentBoxItems, true);
    UserDataManager::RaiseQuestEvent(QuestType::PRESENT_OPEN, 0, 1);
}

}  // namespace

void addShopHandlers(Handlers& handlers) {
    handlers.on(Api::GetDailyShopList, [](const GetDailyShopListReq&, GetDailyShopListRes& answer) {
        DailyShop::refresh();
        const DailyShopEntity& shop = *GameData::INSTANCE->dailyShopList;
        answer.latestId = shop.latestId;
        answer.dailyShopItems = shop.dailyShopItems;
        answer.shopSeen = shop.shopSeen;
    });
    handlers.on(Api::BuyDailyShop, buyOffer);
    handlers.on(Api::CheckAllShops, [](const CheckAllShopsReq&, ApiResponse&) {
        UserDataManager::SetDailyShopSeen();
        UserDataManager::SetLimitedShopSeen();
        UserDataManager::SetVirtualCurrencyLimitedShopSeen();
    });
}
