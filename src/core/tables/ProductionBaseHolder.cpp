/*
 * Reads the building times and slot prices of decos that produce.
 */
#include "core/tables/ProductionBaseHolder.h"

#include "engine/base/Fields.h"

FIELDS(ProductionBase, id, sort, type, build_time, build_jewel, price_slot3, price_slot4, price_slot5,
       price_slot6)
FIELDS(ProductionBaseHolder, rows)
