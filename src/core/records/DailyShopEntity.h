#pragma once

#include "core/records/PresentType.h"
#include "engine/base/List.h"

// An offer of the day.
struct DailyShopItem {
    int coinPrice = 0;
    int id = 0;
    int index = 0;
    int jewelPrice = 0;
    bool pickup = false;  // shown on a highlighted card
    int presentAmount = 0;
    int presentCode = 0;
    PresentType presentType = PresentType::NONE;
    std::int64_t purchasedAt = 0;
};

struct DailyShopEntity {
    int latestId = 0;
    List<Ref<DailyShopItem>> dailyShopItems;
    bool shopSeen = false;
};
