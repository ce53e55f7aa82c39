#include "core/records/SyncEntity.h"

#include "engine/base/Fields.h"

FIELDS(LatestId, latestId)
FIELDS(LatestIds, latestIds)
FIELDS(SyncEntity, dailyShopData, farmLikeData, limitedShopData, syncPicnicEvents,
       virtualCurrencyLimitedShopData, syncBonusEvent, syncLoginBonusData, syncDressPresentData,
       syncDressRentalPromotionData, syncProdEvent)
