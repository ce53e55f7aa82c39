#include "core/tables/ShopDailyHolder.h"

#include "engine/base/Fields.h"

FIELDS(ShopDaily, id, type, target_id, cost_coin, cost_jewel, slot, dow, num, pickup_flag)
FIELDS(ShopDailyHolder, rows)
