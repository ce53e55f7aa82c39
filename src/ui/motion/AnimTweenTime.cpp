#include "ui/motion/AnimTweenTime.h"

#include "engine/base/Fields.h"

FIELDS(AnimTweenTime, numFramesAtBaseFps)
