#pragma once

#include <string>

#include "core/records/PresentBoxItem.h"

// One thing in a pack.
struct LimitedShopItem {
    bool highlight = false;
    int index = 0;
    int presentAmount = 0;
    int presentCode = 0;
    PresentType presentType = PresentType::NONE;
};

// A pack that is bought as a whole, for real money.
struct LimitedShopItemGroup {
    int id = 0;
    int index = 0;
    std::string productId;  // in the platform's store
    std::string bgImageUrl;
    List<Ref<LimitedShopItem>> items;
    std::string text;
    int availableCount = 0;
    int purchasedCount = 0;

    bool IsPurchaseToLimit() const { return purchasedCount >= availableCount; }
    void IncreasePurchaseCount() { ++purchasedCount; }
    int GetRemainingPurchaseCount() const {
        return IsPurchaseToLimit() ? 0 : availableCount - purchasedCount;
    }
};

// A shop that sells packs for real money and is open for a while.
struct LimitedShopList {
    int id = 0;
    std::string title;
    int displayOrder = 0;
    std::int64_t startTime = 0, endTime = 0;
    List<Ref<LimitedShopItemGroup>> limitedShopItemGroups;

    bool IsUnlocked(std::int64_t now) const { return startTime <= now && now < endTime; }
};

struct LimitedShopEntity {
    int latestId = 0;
    List<Ref<LimitedShopList>> limitedShopList = nullptr;
    bool shopSeen = false;
};

// What was in the boxes of a bought pack.
struct LimitedShopPresentBox {
    int boxId = 0;
    List<Ref<PresentBoxItem>> items = nullptr;
};
struct LimitedShopPresentBoxList {
    List<Ref<LimitedShopPresentBox>> boxList = nullptr;
};
