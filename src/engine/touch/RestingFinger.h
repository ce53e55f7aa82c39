#pragma once

#include "engine/scene/Object.h"

// The result of `meantAt` for a finger that stays in one place. It is called each frame, so it keeps the
// result until something else lies there.
class RestingFinger {
public:
    Handle<Object> meansAt(Vec2 screen);

private:
    Vec2 place{};
    Handle<Object> top{}, meant{};
};
