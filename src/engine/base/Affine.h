#pragma once

#include "engine/base/Rect.h"

// A 2D affine transform: rotation, scale, mirroring and translation.
struct Affine {
    // `origin` is where (0, 0) is mapped to, `right` and `up` where (1, 0) and (0, 1) are, relative to it.
    Vec2 right{1, 0}, up{0, 1}, origin;

    Vec2 operator()(Vec2 p) const {
        return {right.x * p.x + up.x * p.y + origin.x, right.y * p.x + up.y * p.y + origin.y};
    }
    Affine operator*(const Affine& inner) const {  // applies `inner` first
        return {turned(inner.right), turned(inner.up), (*this)(inner.origin)};
    }
    bool straight() const { return right.y == 0 && up.x == 0; }  // rectangles stay upright
    Rect around(Rect r) const;                                   // the bounding box of the transformed r
    Affine inverse() const;                                      // if flat: maps everything to (0, 0)

private:
    Vec2 turned(Vec2 p) const { return {right.x * p.x + up.x * p.y, right.y * p.x + up.y * p.y}; }
};

Affine turnedBy(float degrees);  // anticlockwise
