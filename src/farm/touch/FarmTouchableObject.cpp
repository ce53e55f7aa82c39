#include "farm/touch/FarmTouchableObject.h"

#include "engine/base/Fields.h"

COMPONENT(FarmTouchableObject, Component)
