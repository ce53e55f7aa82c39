#include "farm/panels/FarmButtons.h"

#include "engine/base/Fields.h"

COMPONENT(FarmButtons, Component)
