#include "core/records/ItemEntity.h"

#include "engine/base/Fields.h"

FIELDS(ItemEntity, playerItems)
