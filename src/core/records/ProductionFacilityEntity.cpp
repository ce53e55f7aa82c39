#include "core/records/ProductionFacilityEntity.h"

#include "engine/base/Fields.h"

FIELDS(ProductionFacilityData, buildEndTime, buildStartTime, completed, decoId, grade, x, y)
FIELDS(ProductionFacilityEntity, productionFacilities)
