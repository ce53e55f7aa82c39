#include "ui/layout/UiSafeArea.h"

#include "app/ScreenUtil.h"
#include "engine/base/Fields.h"

COMPONENT(UiSafeArea, Component)

void UiSafeArea::AdjustRectTransform(Object& area) {
    area.anchorMin = area.anchorMax = area.pivot = {0, 0};
    area.size = ScreenUtil::SAFE_RECT.size;
    area.position = ScreenUtil::SAFE_RECT.min;
}
