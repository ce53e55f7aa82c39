#include "core/records/FruitBar.h"

#include "engine/base/Fields.h"

FIELDS(FruitBar, x, y, flip)
