#pragma once

#include "engine/base/Vec2.h"

// Where down is on the screen: (0, -1) while the device is held upright, (1, 0) when it lies on its right
// side, less when it is held flat. Without a sensor, the arrow keys tell.
Vec2 tilt();
