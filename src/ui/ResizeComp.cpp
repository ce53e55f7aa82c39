#include "ui/ResizeComp.h"

#include "engine/base/Fields.h"

COMPONENT(ResizeComp, Component)
HANDLERS(ResizeComp, Resize)
