#include "core/records/ProductionTreeEntity.h"

#include "engine/base/Fields.h"

FIELDS(ProductionTreeData, endTime, itemId, startTime, x, y)
FIELDS(ProductionTreeEntity, items)
