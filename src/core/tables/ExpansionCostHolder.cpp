#include "core/tables/ExpansionCostHolder.h"

#include "core/UserDataManager.h"
#include "engine/base/Fields.h"

FIELDS(ExpansionCost, id, item, count)
FIELDS(ExpansionCostHolder, rows)
