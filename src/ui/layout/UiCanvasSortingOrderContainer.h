#pragma once

#include "engine/scene/Component.h"

// Tells the drawing order of the canvas that an object lies on; its own one doesn't count.
struct UiCanvasSortingOrderContainer {
    static int CanvasSortingOrder(const Object& object);  // 0, with a warning, if there is none
};
