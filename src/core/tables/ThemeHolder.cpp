#include "core/tables/ThemeHolder.h"

#include "engine/base/Fields.h"

FIELDS(Theme, id, text_color, important_text_color)
FIELDS(ThemeHolder, rows)
