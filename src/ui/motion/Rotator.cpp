#include "ui/motion/Rotator.h"

#include "engine/base/Fields.h"

COMPONENT(Rotator, Component)
FIELDS(Rotator, rotationSpeed)
