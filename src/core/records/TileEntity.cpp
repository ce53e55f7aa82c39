#include "core/records/TileEntity.h"

#include "engine/base/Fields.h"

FIELDS(TileData, x, y, decoId, flip, cropId, cropTime)
FIELDS(TileEntity, tileData)
