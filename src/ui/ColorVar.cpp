#include "ui/ColorVar.h"

#include "engine/base/Fields.h"

FIELDS(ColorVar, value)
