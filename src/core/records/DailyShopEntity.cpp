#include "core/records/DailyShopEntity.h"

#include "engine/base/Fields.h"

FIELDS(DailyShopItem, coinPrice, id, index, jewelPrice, pickup, presentAmount, presentCode, presentType,
       purchasedAt)
FIELDS(DailyShopEntity, latestId, dailyShopItems, shopSeen)
