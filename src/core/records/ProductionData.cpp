#include "core/records/ProductionData.h"

#include "engine/base/Fields.h"

FIELDS(ProductionSlot, endTime, itemID, startTime)
FIELDS(ProductionData, showcaseItems, unknownItems, slots, x, y)
FIELDS(ProductionAnimalEntity, items)
FIELDS(ProductionKitchenEntity, items)
