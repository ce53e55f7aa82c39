#include "core/records/HeartEntity.h"

#include "engine/base/Fields.h"

FIELDS(HeartEntity, orderHearts)
