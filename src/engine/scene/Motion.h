#pragma once

#include "engine/scene/Object.h"

// Movements for Tween::run that come back to where they began:
//   tween().run(icon, 0.5f, hops(icon, 30)).ease(Ease::Linear);

Func<void(float part)> hops(Handle<Object> who, float height, int times = 1);
// Adds `amount` to the scale and swings back to the old scale, less and less.
Func<void(float part)> punch(Handle<Object> who, Vec2 amount, int swings = 1);
