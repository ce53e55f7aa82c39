#include "engine/base/Rect.h"

#include <algorithm>

Rect Rect::intersection(Rect o) const {
    Vec2 from{std::max(min.x, o.min.x), std::max(min.y, o.min.y)};
    Vec2 to{std::min(max().x, o.max().x), std::min(max().y, o.max().y)};
    return {from, {std::max(to.x - from.x, 0.f), std::max(to.y - from.y, 0.f)}};
}
