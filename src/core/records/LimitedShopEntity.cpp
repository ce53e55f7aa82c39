#include "core/records/LimitedShopEntity.h"

#include "engine/base/Fields.h"

FIELDS(LimitedShopItem, highlight, index, presentAmount, presentCode, presentType)
FIELDS(LimitedShopItemGroup, id, index, productId, bgImageUrl, items, text, availableCount, purchasedCount)
FIELDS(LimitedShopList, id, title, displayOrder, startTime, endTime, limitedShopItemGroups)
FIELDS(LimitedShopEntity, latestId, limitedShopList, shopSeen)
FIELDS(LimitedShopPresentBox, boxId, items)
FIELDS(LimitedShopPresentBoxList, boxList)
