#include "net/wire/ShopApi.h"

#include "engine/base/Fields.h"

FIELDS(GetDailyShopListReq, id, userId, deviceTime)
FIELDS(GetDailyShopListRes, session, latestId, dailyShopItems, shopSeen)
FIELDS(BuyDailyShopReq, updatedStatus, dailyShopId, userId)
FIELDS(BoughtItemsRes, session, presentBoxItems)
FIELDS(GetVirtualCurrencyLimitedShopsReq, userId, id, getAt)
FIELDS(GetVirtualCurrencyLimitedShopsRes, session, limitedShopData)
FIELDS(BuyVirtualCurrencyLimitedShopReq, userId, updatedStatus, itemId, purchaseTime)
FIELDS(BuyVirtualCurrencyLimitedShopRes, session, box)
FIELDS(CheckAllShopsReq, userId, shopCheckTime)
FIELDS(PointReceiveReq, userId, courseIds, updatedStatus, receivedAt)
FIELDS(PointShopBuyReq, userId, pointShopId, updatedStatus)
FIELDS(RecycleShopReq, purchasedAt, recycleShopId, updatedStatus, userId)
FIELDS(BuyCoinReq, updatedStatus, coinId, userId)
