#include "ui/layout/UILayout.h"

#include <algorithm>

#include "engine/base/Fields.h"
#include "engine/draw/AutoLayout.h"
#include "ui/lists/ObjectPlacer.h"

COMPONENT(UILayout, Component)
FIELDS(UILayout, ignoreInactive, vertAlign, fitToChildrenHorz, fitToChildrenVert, horzAlignment,
       vertAlignment, paddingLeft, paddingTop, paddingRight, paddingBottom, spacingVert, spacingHorz)
NAMES(UILayout::HorzAlignment, LEFT, CENTER, RIGHT)
NAMES(UILayout::VertAlignment, TOP, CENTER, BOTTOM)

// The part of the free room that lies left of or above something.
template <class Alignment>
static float roomBefore(Alignment alignment) {
    return float(alignment) / 2;
}

List<Handle<Object>> UILayout::ValidChildren() const {
    List<Handle<Object>> valid;
    for (auto& child : object.children())
        if (child->anchorMin == child->anchorMax && (child->shown() || !ignoreInactive)) valid.add(child);
    return valid;
}

Vec2 UILayout::Measure(const List<Handle<Object>>& children) const {
    Vec2 sum, most;
    for (auto& child : children) {
        Vec2 size = ObjectPlacer::CalcSize(*child);
        sum += size + Vec2{spacingHorz, spacingVert};
        most = {std::max(most.x, size.x), std::max(most.y, size.y)};
    }
    return vertAlign ? Vec2{most.x, sum.y - spacingVert} : Vec2{sum.x - spacingHorz, most.y};
}

// Returns the room between the paddings.
Vec2 UILayout::Fit(Vec2 contents) {
    Vec2 padding{paddingLeft + paddingRight, paddingTop + paddingBottom}, size = object.rect().size;
    if (fitToChildrenHorz) size.x = contents.x + padding.x;
    if (fitToChildrenVert) size.y = contents.y + padding.y;
    if (size != object.rect().size) object.resize(size);
    calcedWidth = size.x;
    calcedHeight = size.y;
    return size - padding;
}

void UILayout::Layout() {
    for (auto& inner : object.all<AutoLayout>()) inner->layout();
    List<Handle<Object>> children = ValidChildren();
    Vec2 contents = Measure(children), before = object.rect().size, room = Fit(contents);

    // RIGHT and BOTTOM go by the object's size before Fit.
    Vec2 start{paddingLeft, -paddingTop};
    if (horzAlignment == HorzAlignment::RIGHT) start.x = before.x - paddingRight - contents.x;
    if (horzAlignment == HorzAlignment::CENTER) start.x += (room.x - contents.x) / 2;
    if (vertAlignment == VertAlignment::BOTTOM) start.y = contents.y + paddingBottom - before.y;
    if (vertAlignment == VertAlignment::CENTER) start.y -= (room.y - contents.y) / 2;
    Place(children, start, contents);

    auto parent = object.parent();
    if (auto above = parent ? parent->get<UILayout>() : nullptr) above->Layout();
}

void UILayout::Place(const List<Handle<Object>>& children, Vec2 start, Vec2 contents) const {
    for (auto& child : children) {
        Vec2 size = ObjectPlacer::CalcSize(*child), free = contents - size;
        if (vertAlign) {
            ObjectPlacer::SetObjectPos(*child, start + Vec2{free.x * roomBefore(horzAlignment), 0});
            start.y -= size.y + spacingVert;
        } else {
            ObjectPlacer::SetObjectPos(*child, start - Vec2{0, free.y * roomBefore(vertAlignment)});
            start.x += size.x + spacingHorz;
        }
    }
}
