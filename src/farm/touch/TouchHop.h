#pragma once

#include "engine/scene/Object.h"
#include "engine/scene/Tween.h"

// The hop of what was tapped on the farm: up and a little larger, and back to where it was.
Tween touchHop(Handle<Object> who, float height, float scaleFactor = 1.15f, float halfSeconds = 0.15f);
