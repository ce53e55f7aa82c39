#include "engine/touch/Shape.h"

#include <algorithm>

void Shape::add(const std::vector<Vec2>& outline) {
    if (outline.empty()) return;
    if (outlines.empty()) around = {outline[0], {}};
    for (Vec2 p : outline) {
        Vec2 low{std::min(around.min.x, p.x), std::min(around.min.y, p.y)};
        Vec2 high{std::max(around.max().x, p.x), std::max(around.max().y, p.y)};
        around = {low, high - low};
    }
    outlines.push_back(outline);
}

static bool touch(const Rect& a, const Rect& b) {
    return a.min.x <= b.max().x && b.min.x <= a.max().x && a.min.y <= b.max().y && b.min.y <= a.max().y;
}

template <class F>
static bool anyEdge(const std::vector<std::vector<Vec2>>& outlines, F test) {
    for (auto& outline : outlines)
        for (std::size_t i = 0; i < outline.size(); ++i)
            if (test(outline[i], outline[(i + 1) % outline.size()])) return true;
    return false;
}

bool Shape::has(Vec2 p) const {
    if (!around.has(p)) return false;
    bool inside = false;
    anyEdge(outlines, [&](Vec2 a, Vec2 b) {  // counts the edges to the right of the point
        if ((a.y > p.y) != (b.y > p.y) && p.x < a.x + (p.y - a.y) / (b.y - a.y) * (b.x - a.x))
            inside = !inside;
        return false;
    });
    return inside;
}

static float side(Vec2 a, Vec2 b, Vec2 p) { return (b.x - a.x) * (p.y - a.y) - (b.y - a.y) * (p.x - a.x); }
static Rect box(Vec2 a, Vec2 b) {
    Vec2 low{std::min(a.x, b.x), std::min(a.y, b.y)};
    return {low, Vec2{std::max(a.x, b.x), std::max(a.y, b.y)} - low};
}
static bool cross(Vec2 a, Vec2 b, Vec2 c, Vec2 d) {
    return touch(box(a, b), box(c, d)) && side(a, b, c) * side(a, b, d) <= 0 &&
           side(c, d, a) * side(c, d, b) <= 0;
}

bool Shape::meets(const Shape& other) const {
    if (outlines.empty() || other.outlines.empty() || !touch(around, other.around)) return false;
    if (has(other.outlines[0][0]) || other.has(outlines[0][0])) return true;
    return anyEdge(outlines, [&](Vec2 p, Vec2 q) {
        return anyEdge(other.outlines, [&](Vec2 r, Vec2 s) { return cross(p, q, r, s); });
    });
}
