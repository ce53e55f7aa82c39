#include "ui/AnimTweenTime.h"

#include "engine/base/Fields.h"

FIELDS(AnimTweenTime, numFramesAtBaseFps)
