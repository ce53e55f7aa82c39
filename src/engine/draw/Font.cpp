#include "engine/draw/Font.h"

#include "engine/base/Fields.h"

FIELDS(Font, files, bold, outline, outlineColor, shadow, shadowColor)
