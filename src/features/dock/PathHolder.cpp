#include "features/dock/PathHolder.h"

#include <cmath>

#include "engine/base/Fields.h"

COMPONENT(PathHolder, Component)

static float lengthOf(Vec2 way) { return std::hypot(way.x, way.y); }

Vec2 PathHolder::PlaceAt(float part) const {
    List<Vec2> nodes;
    for (const Handle<Object>& child : object.children()) nodes.add(child->world());
    float length = 0;
    for (int i = 1; i < nodes.size(); ++i) length += lengthOf(nodes[i] - nodes[i - 1]);
    float left = part * length;
    for (int i = 1; i < nodes.size(); ++i) {
        Vec2 way = nodes[i] - nodes[i - 1];
        if (left < lengthOf(way)) return nodes[i - 1] + way * (left / lengthOf(way));
        left -= lengthOf(way);
    }
    return nodes[nodes.size() - 1];
}
