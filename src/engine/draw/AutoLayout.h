#pragma once

#include "engine/scene/Component.h"

// Places the shown children of its object in rows of `columns` (0: one row), top left first, without those
// that stretch.
class AutoLayout : public Component {
public:
    int columns = 1;
    Vec2 cell, spacing, align{0, 1};  // a cell of (0, 0): children keep their sizes; align (0, 1) is top left
    float left = 0, top = 0, right = 0, bottom = 0;
    bool fitWidth = false, fitHeight = false;  // sizes the object around them
    void layout();  // at once, with what is below; otherwise before the frame is drawn
};
