#pragma once

#include <vector>

#include "engine/base/Affine.h"

// The outlines of a collider in the world; one inside another is a hole. Shapes that only touch meet, too.
class Shape {
public:
    void add(const std::vector<Vec2>& outline);
    const Rect& bounds() const { return around; }
    bool has(Vec2 point) const;
    bool meets(const Shape& other) const;

private:
    std::vector<std::vector<Vec2>> outlines;
    Rect around;
};
