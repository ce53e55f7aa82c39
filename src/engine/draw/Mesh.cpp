#include "engine/draw/Mesh.h"

#include <algorithm>

#include "engine/base/Fields.h"
#include "engine/draw/Page.h"
#include "engine/draw/Painter.h"

FIELDS(Mesh::Corner, at, inPicture)
COMPONENT(Mesh, Drawing)
FIELDS(Mesh, corners, triangles, sprite)

Rect Mesh::extent() const {
    if (!corners || !corners.size()) return {};
    Vec2 min = corners[0].at, max = min;
    for (const Corner& c : corners) {
        min = {std::min(min.x, c.at.x), std::min(min.y, c.at.y)};
        max = {std::max(max.x, c.at.x), std::max(max.y, c.at.y)};
    }
    return {min, max - min};
}

void Mesh::draw(Painter& painter) {
    if (!sprite || !sprite->page || !corners || !triangles) return;
    auto point = [&](int corner) -> Painter::Point {
        const Corner& c = corners[triangles[corner]];
        Vec2 in = sprite->drawn.min + c.inPicture * sprite->drawn.size;
        return {c.at, sprite->onPage({in.x / sprite->size.x, in.y / sprite->size.y})};
    };
    for (int i = 0; i + 2 < triangles.size(); i += 3)
        painter.triangle(*sprite->page, {point(i), point(i + 1), point(i + 2)});
}
