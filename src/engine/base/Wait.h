#pragma once

#include "engine/base/Func.h"

// What functions return whose work takes time, such as an animation. A routine can co_await it; other
// callers may ignore it.
struct Wait {
    Func<bool()> over;          // asked at once and then once a frame
    bool afterDrawing = false;  // true: asked only after a frame was drawn
};
