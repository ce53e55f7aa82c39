#include "ui/layout/UiStretchToParentBounds.h"

#include <algorithm>

#include "engine/base/Fields.h"
#include "engine/base/Log.h"

COMPONENT(UiStretchToParentBounds, Component)
FIELDS(UiStretchToParentBounds, adjustByScale, maintainAspect, mode, minScale, maxScale, parentWidth,
       parentHeight, origWidth, origHeight)
NAMES(UiStretchToParentBounds::Mode, STRETCH_TO_WIDTH, STRETCH_TO_HEIGHT, STRETCH_ALL)

void UiStretchToParentBounds::OnStarted() {
    designed = {origWidth, origHeight};
    followed = {parentWidth, parentHeight};
    if (designed.x <= 0 || designed.y <= 0 || followed.x <= 0 || followed.y <= 0)
        throw Error("UiStretchToParentBounds on " + object.name + " needs the sizes it was designed with");
    ratioToParent = {designed.x / followed.x, designed.y / followed.y};
    Follow();
}

void UiStretchToParentBounds::Follow() {
    auto parent = object.parent();
    if (!parent || parent->rect().size == followed) return;
    followed = parent->rect().size;
    if (object.anchorMin != object.anchorMax)
        return logError(object.name + " can't follow its parent's size, since its anchors differ");
    Vec2 size = CalcSize(followed);
    if (adjustByScale)
        object.scale = {size.x / designed.x, size.y / designed.y};
    else
        object.resize(size);
}

Vec2 UiStretchToParentBounds::CalcSize(Vec2 parent) const {
    float aspect = designed.x / designed.y;
    float width = std::clamp(ratioToParent.x * parent.x, designed.x * minScale.x, designed.x * maxScale.x);
    float height = std::clamp(ratioToParent.y * parent.y, designed.y * minScale.y, designed.y * maxScale.y);
    Vec2 byWidth{width, maintainAspect ? width / aspect : designed.y};
    Vec2 byHeight{maintainAspect ? aspect * height : designed.x, height};
    if (mode == Mode::STRETCH_TO_WIDTH) return byWidth;
    if (mode == Mode::STRETCH_TO_HEIGHT) return byHeight;
    if (!maintainAspect) return {width, height};
    return aspect <= parent.x / parent.y ? byHeight : byWidth;
}
