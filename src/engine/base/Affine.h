#pragma once

#include "engine/base/Rect.h"

// How one plane lies on another: turned, stretched, mirrored and moved.
struct Affine {
    Vec2 right{1, 0}, up{0, 1},
        origin;  // where (1, 0), (0, 1) and (0, 0) lead, the first two seen from the third

    Vec2 operator()(Vec2 p) const {
        return {right.x * p.x + up.x * p.y + origin.x, right.y * p.x + up.y * p.y + origin.y};
    }
    Affine operator*(const Affine& inner) const {  // first inner, then this
        return {turned(inner.right), turned(inner.up), (*this)(inner.origin)};
    }
    bool straight() const { return right.y == 0 && up.x == 0; }  // rectangles stay upright
    Rect around(Rect r) const;  // the upright rectangle around what r becomes
    Affine inverse() const;     // of a flat one: everything leads to (0, 0)

private:
    Vec2 turned(Vec2 p) const { return {right.x * p.x + up.x * p.y, right.y * p.x + up.y * p.y}; }
};

Affine turnedBy(float degrees);  // anticlockwise
