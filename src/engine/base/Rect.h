#pragma once

#include "engine/base/Vec2.h"

struct Rect {
    Vec2 min, size;
    Vec2 max() const { return min + size; }
    Vec2 center() const { return min + size / 2; }
    bool meets(Rect o) const {
        return min.x < o.max().x && min.y < o.max().y && o.min.x < max().x && o.min.y < max().y;
    }
    Rect intersection(Rect o) const;  // of size (0, 0) or flat if they don't meet
    bool operator==(const Rect&) const = default;
    bool has(Vec2 p) const { return p.x >= min.x && p.y >= min.y && p.x <= max().x && p.y <= max().y; }
};
