#include "core/records/SpecialItemStatusEntity.h"

#include "engine/base/Fields.h"

FIELDS(SpecialItemStatus, endTime, itemId, startTime)
FIELDS(SpecialItemStatusEntity, statusList)
