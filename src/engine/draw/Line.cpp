#include "engine/draw/Line.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "engine/base/Fields.h"
#include "engine/draw/Page.h"
#include "engine/draw/Painter.h"

COMPONENT(Line, Drawing)
FIELDS(Line, points, width)

static constexpr float longestCorner = 2;  // in half widths; sharper corners are cut off

Rect Line::extent() const {
    if (!points || !points.size()) return {};
    Vec2 min = points[0], max = min;
    for (const Vec2& p : points) {
        min = {std::min(min.x, p.x), std::min(min.y, p.y)};
        max = {std::max(max.x, p.x), std::max(max.y, p.y)};
    }
    Vec2 around{width * longestCorner, width * longestCorner};
    return {min - around, max - min + around * 2};
}

// A texture for smooth edges, four pixels wide: transparent in the middle of the first, at 0.125 of the
// width, and white from the middle of the second on, at 0.375.
static Page& edgePage() {
    static Ref<Page> page = [] {
        Pixels pixels(4, 1);
        pixels.colors = {0, ~0u, ~0u, ~0u};
        return make<Page>(std::move(pixels));
    }();
    return *page;
}

static Vec2 across(Vec2 from, Vec2 to) {  // a unit vector, to the left of the direction
    Vec2 way = to - from;
    float length = way.length();
    return length > 0 ? Vec2{-way.y / length, way.x / length} : Vec2{};
}

// The way from each point to the line's left edge, in half widths. Where two parts of the line meet, it
// halves the angle between them.
static std::vector<Vec2> cornersOf(const List<Vec2>& points) {
    int count = points.size();
    bool closed = count > 2 && points[0] == points[count - 1];
    std::vector<Vec2> corners;
    for (int i = 0; i < count; ++i) {
        int before = i ? i - 1 : closed ? count - 2 : -1, after = i + 1 < count ? i + 1 : closed ? 1 : -1;
        Vec2 in = before < 0 ? Vec2() : across(points[before], points[i]);
        Vec2 out = after < 0 ? Vec2() : across(points[i], points[after]);
        Vec2 middle = in + out;
        float length = middle.length();
        if (length < 0.001f) {  // the line turns straight back
            corners.push_back(in);
            continue;
        }
        middle = middle / length;
        Vec2 side = in == Vec2() ? out : in;
        float part = middle.x * side.x + middle.y * side.y;
        corners.push_back(middle * std::min(1 / std::max(part, 0.01f), longestCorner));
    }
    return corners;
}

void Line::draw(Painter& painter) {
    int count = points ? points.size() : 0;
    if (count < 2 || width <= 0) return;
    const std::vector<Vec2> corners = cornersOf(points);
    const Affine& toPixels = painter.toPixels();
    float pixel = 1 / std::max(toPixels.up.length(), 0.0001f);  // in units; the smooth edge is that wide
    float inner = std::max(width / 2 - pixel / 2, 0.f), outer = width / 2 + pixel / 2;
    const struct {
        float from, to, onPage, onPageTo;
    } strips[] = {
        {-outer, -inner, 0.125f, 0.375f}, {-inner, inner, 0.5f, 0.5f}, {inner, outer, 0.375f, 0.125f}};
    for (int i = 0; i + 1 < count; ++i)
        for (const auto& strip : strips) {
            Painter::Point a{points[i] + corners[std::size_t(i)] * strip.from, {strip.onPage, 0.5f}},
                b{points[i] + corners[std::size_t(i)] * strip.to, {strip.onPageTo, 0.5f}},
                c{points[i + 1] + corners[std::size_t(i + 1)] * strip.to, {strip.onPageTo, 0.5f}},
                d{points[i + 1] + corners[std::size_t(i + 1)] * strip.from, {strip.onPage, 0.5f}};
            painter.triangle(edgePage(), {a, b, c});
            painter.triangle(edgePage(), {a, c, d});
        }
}
