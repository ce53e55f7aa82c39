#include "engine/touch/Shape.h"

#include <utility>

Shape::Shape(std::vector<std::vector<Vec2>> from) : outlines(std::move(from)) {
    std::erase_if(outlines, [](auto& outline) { return outline.empty(); });
    for (auto& outline : outlines)
        for (Vec2 corner : outline) around.add(corner);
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
static Box box(Vec2 a, Vec2 b) {
    Box box;
    box.add(a);
    box.add(b);
    return box;
}
static bool cross(Vec2 a, Vec2 b, Vec2 c, Vec2 d) {
    return box(a, b).touches(box(c, d)) && side(a, b, c) * side(a, b, d) <= 0 &&
           side(c, d, a) * side(c, d, b) <= 0;
}

bool Shape::meets(const Shape& other) const {
    if (outlines.empty() || other.outlines.empty() || !around.touches(other.around)) return false;
    if (has(other.outlines[0][0]) || other.has(outlines[0][0])) return true;
    return anyEdge(outlines, [&](Vec2 p, Vec2 q) {
        return anyEdge(other.outlines, [&](Vec2 r, Vec2 s) { return cross(p, q, r, s); });
    });
}
