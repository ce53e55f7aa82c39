// The shops in which players pay with coins, jewels or points. PurchaseHandlers has those for money.

#include "Balance.h"
#include "DailyShop.h"
#include "Handlers.h"
#include "Rewards.h"
#include "Rules.h"
#include "Sales.h"
#include "core/CommonUtil.h"
#include "core/RecycleShop.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/DailyShopEntity.h"
#include "core/records/SubscriptionData.h"
#include "core/records/VirtualCurrencyLimitedShopData.h"
#include "core/tables/PointTradeShopHolder.h"
#include "core/tables/RecycleShopHolder.h"
#include "net/wire/ShopApi.h"

namespace {

void buyOffer(const BuyDailyShopReq& request, BoughtItemsRes& answer) {
    Ref<DailyShopItem> offer = GameData::INSTANCE->dailyShopList->dailyShopItems.find(
        [&](const Ref<DailyShopItem>& each) { return each->id == request.dailyShopId; });
    Rules::demand(bool(offer), "there is no offer " + std::to_string(request.dailyShopId) + " today");
    Rules::demand(!offer->purchasedAt, "the offer is sold out");
    if (offer->coinPrice > 0)
        Rules::payCoins(offer->coinPrice);
    else
        Rules::payJewels(std::max(offer->jewelPrice, 0));  // an offer without a price is free
    offer->purchasedAt = CommonUtil::DeviceTime();

    UpdatedStatus counts;
    UserDataManager::AddPresentItem(offer->presentType, offer->presentCode, offer->presentAmount, counts,
                                    false);
    Balance::compare(request.updatedStatus, counts, "a purchase in the daily shop");
    if (offer->presentType != PresentType::PRESENT_BOX) return;
    answer.presentBoxItems = Rewards::openBox(offer->presentCode);
}

// ---- The shop for recycled decos
void trade(const RecycleShopReq& request, BoughtItemsRes& answer) {
    std::int64_t at = Rules::timeOf(request.purchasedAt);
    Ref<RecycleShopJson> offer = RecycleShopHolder::INSTANCE->FindById(request.recycleShopId);
    Rules::demand(offer && RecycleShop::IsOffered(*offer, at),
                  "there is no offer " + std::to_string(request.recycleShopId) + " today");
    Rules::demand(UserDataManager::IsRecycleUnlocked(), "the shop isn't open yet");
    Rules::demand(!RecycleShop::IsReachedTradeCountWeekLimit(*offer, at), "the week's stock is gone");
    int price = offer->GetRecyclePointCost();
    Rules::demand(UserDataManager::GetRecyclePoint() >= price,
                  std::to_string(price) + " points aren't there");
    UserDataManager::UseRecyclePoints(price);
    UpdatedStatus counts;
    UserDataManager::AddPresentItem(offer->present_type, offer->present_id_in_type, offer->present_count,
                                    counts, false);
    RecycleShop::AddTradeHistory(*offer, at);
    counts.UpdateRecyclePoint();
    Balance::compare(request.updatedStatus, counts, "a trade for recycle points");
    if (offer->present_type == PresentType::PRESENT_BOX)
        answer.presentBoxItems = Rewards::openBox(offer->present_id_in_type);
}

// ---- Offers for coins and jewels, each on sale for a while
bool isOnSale(int itemId, std::int64_t at) {
    const List<Ref<VirtualCurrencyLimitedShop>>& shops =
        GameData::INSTANCE->virtualCurrencyLimitedShopData->limitedShopList;
    return shops && shops.find([itemId, at](const Ref<VirtualCurrencyLimitedShop>& shop) {
        return shop->startTime <= at && at < shop->endTime && shop->limitedShopItems &&
               shop->limitedShopItems.find(
                   [itemId](const Ref<VirtualCurrencyLimitedShopItem>& item) { return item->id == itemId; });
    });
}

void buyLimited(const BuyVirtualCurrencyLimitedShopReq& request, BuyVirtualCurrencyLimitedShopRes& answer) {
    Ref<VirtualCurrencyLimitedShopItem> offer = UserDataManager::FindVirtualCurrencyShopItem(request.itemId);
    Rules::demand(offer && isOnSale(offer->id, Rules::timeOf(request.purchaseTime)),
                  "there is no offer " + std::to_string(request.itemId) + " now");
    Rules::demand(!offer->IsPurchaseToLimit(), "the offer is sold out");
    if (offer->priceType == VirtualCurrencyLimitedShopPriceType::COIN)
        Rules::payCoins(offer->price);
    else
        Rules::payJewels(offer->price);
    offer->IncreasePurchaseCount();
    UpdatedStatus counts;
    UserDataManager::AddPresentItem(offer->presentType, offer->presentCode, offer->presentAmount, counts,
                                    false);
    Balance::compare(request.updatedStatus, counts, "buying a limited offer");
    if (offer->presentType != PresentType::PRESENT_BOX) return;
    answer.box = make<VirtualCurrencyLimitedShopBuyResponseBox>();
    answer.box->boxId = offer->presentCode;
    answer.box->items = Rewards::openBox(offer->presentCode);
}

// ---- Points: every day from a subscription's course, and for things that only they buy
void receivePoints(const PointReceiveReq& request, ApiResponse&) {
    std::int64_t at = Rules::timeOf(request.receivedAt);
    List<Ref<Subscription>> due = UserDataManager::GetPointReceivableSubscriptions(at), told;
    for (int id : request.courseIds) {
        Ref<Subscription> course =
            due.find([id](const Ref<Subscription>& each) { return each->courseId == id; });
        Rules::demand(course && !told.has(course), "course " + std::to_string(id) + " has no points today");
        told.add(course);
    }
    UserDataManager::ReceiveSubscriptionPoints(told, at);
    UpdatedStatus counts;
    counts.UpdatePoint();
    Balance::compare(request.updatedStatus, counts, "receiving a course's points");
}

void tradePoints(const PointShopBuyReq& request, BoughtItemsRes& answer) {
    Ref<PointTradeShop> offer = PointTradeShopHolder::INSTANCE->FindById(request.pointShopId);
    Rules::demand(offer && offer->enabled, "there is no offer " + std::to_string(request.pointShopId));
    Rules::demand(UserDataManager::GetSubscriptionPoint() >= offer->point,
                  std::to_string(offer->point) + " points aren't there");
    UserDataManager::UseSubscriptionPoints(offer->point);
    UpdatedStatus counts;
    UserDataManager::AddPresentItem(offer->present_type, offer->present_id_in_type, offer->count, counts,
                                    false);
    counts.UpdatePoint();
    Balance::compare(request.updatedStatus, counts, "a trade for points");
    if (offer->present_type == PresentType::PRESENT_BOX)
        answer.presentBoxItems = Rewards::openBox(offer->present_id_in_type);
}

}  // namespace

void addShopHandlers(Handlers& handlers, ServerContext& server) {
    handlers.on(Api::GetDailyShopList, [](const GetDailyShopListReq&, GetDailyShopListRes& answer) {
        DailyShop::refresh();
        const DailyShopEntity& shop = *GameData::INSTANCE->dailyShopList;
        answer.latestId = shop.latestId;
        answer.dailyShopItems = shop.dailyShopItems;
        answer.shopSeen = shop.shopSeen;
    });
    handlers.on(Api::BuyDailyShop, buyOffer);
    handlers.on(Api::RecycleShop, trade);
    handlers.on(Api::GetVirtualCurrencyLimitedShops, [&server](const GetVirtualCurrencyLimitedShopsReq&,
                                                               GetVirtualCurrencyLimitedShopsRes& answer) {
        Sales::refresh(server.address);
        answer.limitedShopData = GameData::INSTANCE->virtualCurrencyLimitedShopData;
    });
    handlers.on(Api::BuyVirtualCurrencyLimitedShop, buyLimited);
    handlers.on(Api::PointReceive, receivePoints);
    handlers.on(Api::PointShopBuy, tradePoints);
    handlers.on(Api::CheckAllShops, [](const CheckAllShopsReq&, ApiResponse&) {
        UserDataManager::SetDailyShopSeen();
        UserDataManager::SetLimitedShopSeen();
        UserDataManager::SetVirtualCurrencyLimitedShopSeen();
        UserDataManager::SetWelcomePacksSeen();
    });
}
