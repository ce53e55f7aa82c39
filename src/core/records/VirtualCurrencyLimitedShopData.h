/*
 * Holds the limited shops as nested records: the data has a list of shops, and a shop has a list
 * of items with a price and two counts. From these counts an item works out whether it is sold out
 * and how many purchases remain.
 */
#pragma once

#include <string>

#include "core/records/PresentBoxItem.h"

enum class VirtualCurrencyLimitedShopPriceType : int { JEWEL = 101, COIN = 102 };

// An offer for coins or jewels, on sale for a while and a few times only.
struct VirtualCurrencyLimitedShopItem {
    int id = 0;
    int index = 0;
    int presentAmount = 0;
    int presentCode = 0;
    PresentType presentType = PresentType::NONE;
    int price = 0;
    VirtualCurrencyLimitedShopPriceType priceType{};
    std::string text;
    int availableCount = 0;
    int purchasedCount = 0;

    // With an availableCount of 0 the limit is reached before the first purchase: 0 doesn't mean
    // unlimited.
    bool IsPurchaseToLimit() const { return purchasedCount >= availableCount; }
    void IncreasePurchaseCount() { ++purchasedCount; }
    // Doesn't fall below 0: with 3 available and 5 purchased the result is 0, not -2.
    int GetRemainingPurchaseCount() const {
        return IsPurchaseToLimit() ? 0 : availableCount - purchasedCount;
    }
    Ref<PresentBoxItem> Reward() const {
        return make<PresentBoxItem>(presentAmount, presentCode, presentType);
    }
};

struct VirtualCurrencyLimitedShop {
    int displayOrder = 0;
    int id = 0;
    std::string title;
    std::int64_t startTime = 0, endTime = 0;
    List<Ref<VirtualCurrencyLimitedShopItem>> limitedShopItems = nullptr;
};

struct VirtualCurrencyLimitedShopData {
    int latestId = 0;
    List<Ref<VirtualCurrencyLimitedShop>> limitedShopList = nullptr;
    bool shopSeen = false;
};

// What was in a bought box.
struct VirtualCurrencyLimitedShopBuyResponseBox {
    int boxId = 0;
    List<Ref<PresentBoxItem>> items = nullptr;
};
