#include "engine/draw/Font.h"

#include "engine/base/Fields.h"

FIELDS(Font, files, bold, zh_tw, outline, outlineColor, shadow, shadowColor, inked)
