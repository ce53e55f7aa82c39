#include "engine/touch/Pointer.h"

#include <algorithm>
#include <cmath>

List<Vec2> pointsBetween(Vec2 from, Vec2 to) {
    constexpr float STEP = 20;
    Vec2 way = to - from;
    int steps = std::max(int(std::ceil(way.length() / STEP)), 1);
    List<Vec2> points;
    for (int i = 1; i <= steps; ++i) points.add(from + way * (float(i) / float(steps)));
    return points;
}
