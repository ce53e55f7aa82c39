#include "ui/layout/UiWholeScreen.h"

#include "app/ScreenUtil.h"
#include "engine/base/Fields.h"

COMPONENT(UiWholeScreen, Component)

void UiWholeScreen::OnCreated() {
    const Rect& safe = ScreenUtil::SAFE_RECT;
    object.anchorMin = object.pivot = {0, 0};
    object.anchorMax = {1, 1};
    object.position = safe.min * -1;
    object.size = Vec2{float(ScreenUtil::WIDTH), float(ScreenUtil::HEIGHT)} - safe.size;
}
