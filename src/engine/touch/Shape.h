#pragma once

#include <algorithm>
#include <vector>

#include "engine/base/Vec2.h"

// The upright box around some points.
struct Box {
    Vec2 low{1e30f, 1e30f}, high{-1e30f, -1e30f};
    void add(Vec2 p) {
        low = {std::min(low.x, p.x), std::min(low.y, p.y)};
        high = {std::max(high.x, p.x), std::max(high.y, p.y)};
    }
    bool has(Vec2 p) const { return p.x >= low.x && p.y >= low.y && p.x <= high.x && p.y <= high.y; }
    bool touches(const Box& o) const {
        return low.x <= o.high.x && o.low.x <= high.x && low.y <= o.high.y && o.low.y <= high.y;
    }
};

// The outlines of a collider in the world; one inside another is a hole. A single point is a shape, too.
// Shapes that only touch meet.
class Shape {
public:
    explicit Shape(std::vector<std::vector<Vec2>> outlines);
    const Box& bounds() const { return around; }
    bool has(Vec2 point) const;
    bool meets(const Shape& other) const;

private:
    std::vector<std::vector<Vec2>> outlines;
    Box around;
};
