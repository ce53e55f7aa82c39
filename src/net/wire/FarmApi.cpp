#include "net/wire/FarmApi.h"

#include "engine/base/Fields.h"

FIELDS(PlaceDecoReq, updatedStatus, decoId, flip, x, y, userId, buildStartTime)
FIELDS(MoveDecoReq, arrangeDecoId, currentX, currentY, flip, previousX, previousY, userId)
FIELDS(PutAwayDecoReq, updatedStatus, x, y, userId)
FIELDS(PlantSeedReq, updatedStatus, itemId, plantedAt, x, y, userId)
FIELDS(ShortenSeedGrowthReq, updatedStatus, shortenedAt, x, y, userId, itemId, jewels)
FIELDS(ShortenSeedGrowthWithVideoReq, shortenedAt, x, y, userId)
FIELDS(HarvestPlantReq, updatedStatus, harvestedAt, x, y, userId)
FIELDS(ExpandFarmReq, updatedStatus, expandedAt, expansionId, userId)
FIELDS(TakeProductionItemTreeReq, updatedStatus, acquiredAt, x, y, userId)
FIELDS(ShortenProductionTreeReq, updatedStatus, shortenedAt, x, y, userId, itemId, jewels)
FIELDS(ShortenProductionTreeVideoReq, shortenedAt, x, y, userId)
FIELDS(StartProductionItemTreeReq, startedAt, x, y, userId)
FIELDS(FarmAction, action, type, run, number)
FIELDS(UpdateFarmReq, actions, userId, isLate)
FIELDS(UpdateFarmRes, session, refused)
FIELDS(GetCoreDataReq, userId)
FIELDS(GetCoreDataRes, session, expansion, farmName, playerCoin, playerJewelFree, playerJewelPay, playerLevel,
       playerXp, loadingCardIndex)
FIELDS(GetTileDataReq, userId)
FIELDS(GetTileDataRes, session, tileData)
FIELDS(FarmBackGroundUpdateReq, farmBackgroundID, userId)
