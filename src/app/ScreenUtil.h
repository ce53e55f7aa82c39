#pragma once

#include "engine/base/Rect.h"

// The logical screen: always 720 units wide, as high as the device's shape makes it. The height is 0 until a
// few frames after launch, when the device has settled its size.
struct ScreenUtil {
    static constexpr int WIDTH = 720;
    static constexpr int LOWEST_HEIGHT = 1152;  // wider screens get bars at their sides
    static int HEIGHT;
    static Rect SAFE_RECT;  // in whole units
    static void Measure();  // call it at start-up, and whenever the window has changed its shape
    // Both sizes are in units, too, not in pixels. Unlike HEIGHT, they have no lower limit.
    static int RENDERING_WIDTH, RENDERING_HEIGHT, DEVICE_WIDTH, DEVICE_HEIGHT;
};
