/*
 * Lists the fields of warehouse levels and of their table.
 */
#include "core/tables/WarehouseHolder.h"

#include "engine/base/Fields.h"

FIELDS(Warehouse, id, required_item_num, capacity)
FIELDS(WarehouseHolder, rows)
