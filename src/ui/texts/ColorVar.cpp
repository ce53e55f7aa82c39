#include "ui/texts/ColorVar.h"

#include "engine/base/Fields.h"

FIELDS(ColorVar, value)
