#pragma once

#include "engine/scene/Object.h"

// Tells in each frame which object a finger means (`meantAt` in TouchInput.h). Since that takes a while to
// find out, it keeps the answer until the finger moves or something else lies under it.
class RestingFinger {
public:
    Handle<Object> meansAt(Vec2 screen);

private:
    Vec2 place{};
    Handle<Object> top{}, meant{};
};
