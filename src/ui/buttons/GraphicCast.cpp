#include "ui/buttons/GraphicCast.h"

#include "engine/base/Fields.h"

COMPONENT(GraphicCast, Drawing)
