/*
 * Tells whether an offer can be bought at a given time and records its purchases. A limited offer
 * has a counter in GameData's recycleData: the number bought and the time of the last purchase. No
 * timer clears it. Instead, the stock count ignores a counter from an earlier week, and
 * AddTradeHistory restarts it at the next purchase.
 */
#include "core/RecycleShop.h"

#include <algorithm>

#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/RecycleData.h"
#include "core/tables/RecycleShopHolder.h"

using Count = RecycleShopPurchasedCount;

static std::int64_t weekOf(std::int64_t time) {
    // Weeks begin when Sunday does in Japan.
    constexpr std::int64_t OFFSET = 378000000, WEEK = 7 * CommonUtil::DAY;
    // Time 0 was Thursday 09:00 in Japan, 4 days and 9 hours after Sunday began: 105 hours, or
    // 378000000 ms. Week 1 therefore starts at 226800000, a Sunday at 00:00 there.
    return (time + OFFSET) / WEEK;
}
static Ref<Count> countOf(const RecycleShopJson& offer) {
    const List<Ref<Count>>& counts = GameData::INSTANCE->recycleData->recycleShopPurchasedCounts;
    if (!counts) return nullptr;
    return counts.find([&offer](const Ref<Count>& each) { return each->recycleShopId == offer.id; });
}

int RecycleShop::GetDayOfWeek(std::int64_t time) {
    constexpr int FIRST_OF_1970 = 4;  // a Thursday
    return int(CommonUtil::JapanDay(time) + FIRST_OF_1970) % 7;
}
bool RecycleShop::IsOffered(const RecycleShopJson& offer, std::int64_t time) {
    return offer.can_be_shown && (offer.dow == RecycleShopJson::EVERY_DAY || offer.dow == GetDayOfWeek(time));
}

int RecycleShop::RecycleShopStockCount(const RecycleShopJson& offer, std::int64_t now) {
    Ref<Count> count = countOf(offer);
    bool isThisWeeks = count && weekOf(count->lastPurchasedAt) >= weekOf(now);
    // With a stock of 3 and 2 bought this week, 1 is left. An unlimited offer gives 0 too, so only
    // IsReachedTradeCountWeekLimit tells whether an offer is sold out.
    return std::max(offer.stock_per_week - (isThisWeeks ? count->purchasedCount : 0), 0);
}
bool RecycleShop::IsReachedTradeCountWeekLimit(const RecycleShopJson& offer, std::int64_t now) {
    return offer.stock_per_week > 0 && !RecycleShopStockCount(offer, now);
}

void RecycleShop::AddTradeHistory(const RecycleShopJson& offer, std::int64_t now) {
    UserDataManager::AddRecycleShopHistory(offer.discount, now, offer.recycle_point, offer.id);
    if (offer.stock_per_week <= 0) return;
    Ref<Count> count = countOf(offer);
    if (!count) {
        List<Ref<Count>>& counts = GameData::INSTANCE->recycleData->recycleShopPurchasedCounts;
        // The list can be null until the first limited purchase; `counts` is a reference, so the
        // new list lands in the record.
        if (!counts) counts = {};
        count = counts.add(make<Count>());
        count->recycleShopId = offer.id;
    }
    if (weekOf(count->lastPurchasedAt) != weekOf(now)) count->purchasedCount = 0;
    ++count->purchasedCount;
    count->lastPurchasedAt = now;
}
