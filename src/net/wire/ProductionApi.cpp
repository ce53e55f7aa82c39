/*
 * Names the fields of the production messages for FIELDS: building and grading facilities, making
 * and taking items, and expanding the warehouse. Calls that answer with a plain ApiResponse have
 * only their request listed.
 */
#include "net/wire/ProductionApi.h"

#include "engine/base/Fields.h"

// Each list has to use the members' exact spelling, such as productionStratTime, or userID in
// FunctionUpGradesReq. Inherited members are listed as well: the requests based on
// UpdatedStatusRequest name userId and updatedStatus, though their own structs don't declare them.
// ProductionRes and GetProductionListReq need one list each, even though several endpoints share
// them.
FIELDS(StartBuildFacilityReq, prodBaseId, x, y, userId, buildStartTime)
FIELDS(StartBuildFacilityRes, session, buildEndTime, buildStartTime, completed, decoId, grade, x, y)
FIELDS(ShortenBuildFacilityReq, updatedStatus, x, y, shortenedAt, userId)
FIELDS(ShortenBuildFacilityRes, session, buildEndTime, buildStartTime, completed, decoId, x, y)
FIELDS(CompleteBuildFacilityReq, userId, x, y)
FIELDS(FacilityBuyReq, decoId, updatedStatus, userId)
FIELDS(FunctionUpGradesReq, grade, updatedStatus, userID, x, y)
FIELDS(DecosAddProductionReq, userId, updatedStatus, decoId)
FIELDS(DecosAddProductionRes, session, isAdded)
FIELDS(ProductionRes, session, showcaseItems, slots, x, y)
FIELDS(StartProductionItemAnimalReq, userId, slotIndexes, x, y, productionStratTime)
FIELDS(ShortenProductionAnimalReq, userId, updatedStatus, slotIndex, x, y, shortenedAt)
FIELDS(TakeProductionItemAnimalReq, userId, updatedStatus, acquiredAt, count, x, y)
FIELDS(ExpandProductionSlotAnimalReq, updatedStatus, x, y, userId)
FIELDS(StartProductionItemKitchenReq, userId, updatedStatus, itemId, x, y, isSpecialItemActive,
       productionStratTime)
FIELDS(ShortenProductionKitchenReq, userId, updatedStatus, x, y, shortenedAt)
FIELDS(TakeProductionItemKitchenReq, userId, updatedStatus, acquiredAt, prodEventAcquiredAt, prodEventPoint,
       showcaseIndexes, x, y)
FIELDS(ExpandProductionSlotKitchenReq, updatedStatus, x, y, userId)
FIELDS(AllBeCollectableReq, userId, receivedAt, courseId)
FIELDS(AllBeCollectableRes, session, animalItems, fieldItems, kitchenItems, treeItems)
FIELDS(ExpandWarehouseReq, updatedStatus, consumedItemAmount, consumedItemID, itemCountResult, userId)
FIELDS(WarehouseExpandByMovieReq, userId, watchTime)
FIELDS(WarehouseExpandByMovieRes, session, lastWatchTime, watchCount)
FIELDS(GetProductionListReq, userId)
FIELDS(GetProductionListRes, session, items)
FIELDS(GetProductionTreeListRes, session, items)
FIELDS(GetProductionFacilityListRes, session, productionFacilities)
