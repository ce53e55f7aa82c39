#pragma once

#include "engine/base/Vec2.h"
#include "engine/scene/Object.h"

// One finger (0 and up) or mouse button (-1 to -3): the same one from its press to its release.
struct Pointer {
    int id = 0, clicks = 0;
    Vec2 position{}, delta{}, pressedAt{}, scroll{};
    Handle<Object> over{};                // the topmost object under it now
    Handle<Object> pressed{}, dragged{};  // what took the press, and what takes the drag
    bool dragging = false, mayClick = false;
};
int touchCount();  // fingers down; a held left mouse button counts as one
