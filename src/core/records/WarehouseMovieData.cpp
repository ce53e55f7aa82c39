/*
 * Lists the fields of the warehouse video record for code that works from field descriptions.
 */
#include "core/records/WarehouseMovieData.h"

#include "engine/base/Fields.h"

FIELDS(WarehouseMovieData, watchCount, lastWatchTime)
