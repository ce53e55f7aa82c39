#include "app/ScreenUtil.h"

#include <algorithm>

#include "engine/draw/Screen.h"

int ScreenUtil::HEIGHT;
Rect ScreenUtil::SAFE_RECT;
int ScreenUtil::RENDERING_WIDTH;
int ScreenUtil::RENDERING_HEIGHT;
int ScreenUtil::DEVICE_WIDTH;
int ScreenUtil::DEVICE_HEIGHT;

void ScreenUtil::Measure() {
    Vec2 size = screenSize();
    Rect safe = safeArea();
    DEVICE_WIDTH = RENDERING_WIDTH = int(size.x);
    DEVICE_HEIGHT = RENDERING_HEIGHT = int(size.y);
    SAFE_RECT = {{float(int(safe.min.x)), float(int(safe.min.y))},
                 {float(int(safe.size.x)), float(int(safe.size.y))}};
    HEIGHT = std::max(int(size.y), LOWEST_HEIGHT);
    if (int(size.y) < LOWEST_HEIGHT) SAFE_RECT.size.y = LOWEST_HEIGHT;
}
