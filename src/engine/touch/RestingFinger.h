#pragma once

#include "engine/scene/Object.h"

// Calls `meantAt` for a finger that stays in one place, and keeps the result until something else lies there:
// it is asked for in each frame.
class RestingFinger {
public:
    Handle<Object> meansAt(Vec2 screen);

private:
    Vec2 place{};
    Handle<Object> top{}, meant{};
};
