#include "ui/layout/UiSafeArea.h"

#include "app/ScreenUtil.h"
#include "engine/base/Fields.h"

COMPONENT(UiSafeArea, Component)

void UiSafeArea::AdjustRectTransform(Object& area) {
    const Rect& safe = ScreenUtil::SAFE_RECT;
    area.anchorMin = area.pivot = {0, 0};
    area.anchorMax = {1, 1};
    area.position = safe.min;
    area.size = safe.size - Vec2{float(ScreenUtil::WIDTH), float(ScreenUtil::HEIGHT)};
}
