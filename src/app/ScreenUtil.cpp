#include "app/ScreenUtil.h"

int ScreenUtil::HEIGHT;
Rect ScreenUtil::SAFE_RECT;
int ScreenUtil::RENDERING_WIDTH;
int ScreenUtil::RENDERING_HEIGHT;
int ScreenUtil::DEVICE_WIDTH;
int ScreenUtil::DEVICE_HEIGHT;
