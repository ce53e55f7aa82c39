#pragma once

#include "engine/base/List.h"

// Copies of a deco that became recycle points.
struct RecycleHistory {
    int decoCount = 0;
    int decoId = 0;
    int recyclePoint = 0;
    std::int64_t recycledAt = 0;
};
// Something that was bought for recycle points.
struct RecycleShopHistory {
    int discount = 0;
    std::int64_t purchasedAt = 0;
    int recyclePoint = 0;  // the price without the discount
    int recycleShopId = 0;
};
// How often an offer was bought in the week of its last purchase.
struct RecycleShopPurchasedCount {
    std::int64_t lastPurchasedAt = 0;
    int purchasedCount = 0;
    int recycleShopId = 0;
};

// Decos that became recycle points, and what was bought for these, newest first. A list that the server
// sent as null stays so until something is added to it.
struct RecycleData {
    List<Ref<RecycleHistory>> recycleHistories;
    List<Ref<RecycleShopHistory>> recycleShopHistories;
    List<Ref<RecycleShopPurchasedCount>> recycleShopPurchasedCounts;
};
