#pragma once

#include "engine/draw/Drawing.h"

// A line through its points, with smooth edges. It is closed when its last point is its first.
class Line : public Drawing {
public:
    List<Vec2> points;  // in the object's own coordinates
    float width = 1;

    Rect extent() const override;
    void draw(Painter& painter) override;
};
