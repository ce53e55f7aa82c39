#pragma once

#include "engine/scene/Object.h"

// What a finger means that stays in one place. It is asked each frame, so it looks closely only when
// something else has come to lie there.
class RestingFinger {
public:
    Handle<Object> meansAt(Vec2 screen);

private:
    Vec2 place{};
    Handle<Object> top{}, meant{};
};
