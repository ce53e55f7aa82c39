#pragma once

#include "engine/scene/Object.h"

// Movements for Tween::run that come back to where they began:
//   tween().run(icon, 0.5f, hops(icon, 30)).ease(Ease::Linear);

Func<void(float part)> hops(Handle<Object> who, float height, int times = 1);
// The scale swings out and back to its old value, less and less. Even the first swing stays below `amount`:
// if it is the only one, it adds 0.6 of that.
Func<void(float part)> punch(Handle<Object> who, Vec2 amount, int swings = 1);
