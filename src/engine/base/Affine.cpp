#include "engine/base/Affine.h"

#include <algorithm>
#include <cmath>
#include <numbers>

Rect Affine::around(Rect r) const {
    Vec2 min = (*this)(r.min), max = min;
    for (Vec2 edge : {right * r.size.x, up * r.size.y}) {
        min += {std::min(edge.x, 0.f), std::min(edge.y, 0.f)};
        max += {std::max(edge.x, 0.f), std::max(edge.y, 0.f)};
    }
    return {min, max - min};
}

Affine Affine::inverse() const {
    float area = right.x * up.y - right.y * up.x;
    if (area == 0) return {{0, 0}, {0, 0}, {0, 0}};
    Affine back{{up.y / area, -right.y / area}, {-up.x / area, right.x / area}, {}};
    back.origin = back(origin) * -1;
    return back;
}

Affine turnedBy(float degrees) {
    float angle = degrees * std::numbers::pi_v<float> / 180;
    float c = std::cos(angle), s = std::sin(angle);
    return {{c, s}, {-s, c}, {}};
}
