#include "core/records/BonusData.h"

#include "engine/base/Fields.h"

FIELDS(BonusData, id, increase, startTime, endTime, type)
