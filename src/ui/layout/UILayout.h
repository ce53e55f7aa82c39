#pragma once

#include "engine/scene/Component.h"

// Stacks its children in a column or a row when `Layout` is called, and can fit its own size to them.
// Children whose anchors stretch are left alone. A UILayout on the parent is then laid out, too. Templates
// use AutoLayout instead, which works without a call.
class UILayout : public Component {
public:
    enum class HorzAlignment { LEFT, CENTER, RIGHT };
    enum class VertAlignment { TOP, CENTER, BOTTOM };

    bool ignoreInactive = false;  // what is hidden takes no room
    bool vertAlign = false;       // a column instead of a row
    bool fitToChildrenHorz = false, fitToChildrenVert = false;
    HorzAlignment horzAlignment = HorzAlignment::LEFT;
    VertAlignment vertAlignment = VertAlignment::TOP;
    float paddingLeft = 0, paddingTop = 0, paddingRight = 0, paddingBottom = 0;
    float spacingVert = 0, spacingHorz = 0;
    float calcedWidth = 0, calcedHeight = 0;  // the object's size after the last layout

    void Layout();

private:
    List<Handle<Object>> ValidChildren() const;
    Vec2 Measure(const List<Handle<Object>>& children) const;
    Vec2 Fit(Vec2 contents);
    void Place(const List<Handle<Object>>& children, Vec2 start, Vec2 contents) const;
};
