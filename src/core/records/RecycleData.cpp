#include "core/records/RecycleData.h"

#include "engine/base/Fields.h"

FIELDS(RecycleHistory, decoCount, decoId, recyclePoint, recycledAt)
FIELDS(RecycleShopHistory, discount, purchasedAt, recyclePoint, recycleShopId)
FIELDS(RecycleShopPurchasedCount, lastPurchasedAt, purchasedCount, recycleShopId)
FIELDS(RecycleData, recycleHistories, recycleShopHistories, recycleShopPurchasedCounts)
