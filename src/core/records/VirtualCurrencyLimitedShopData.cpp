/*
 * Lists the fields of the limited shop's records, from the whole offer down to one item, for code
 * that handles records by their field descriptions.
 */
#include "core/records/VirtualCurrencyLimitedShopData.h"

#include "engine/base/Fields.h"

FIELDS(VirtualCurrencyLimitedShopItem, id, index, presentAmount, presentCode, presentType, price, priceType,
       text, availableCount, purchasedCount)
FIELDS(VirtualCurrencyLimitedShop, displayOrder, id, title, startTime, endTime, limitedShopItems)
FIELDS(VirtualCurrencyLimitedShopData, latestId, limitedShopList, shopSeen)
FIELDS(VirtualCurrencyLimitedShopBuyResponseBox, boxId, items)
