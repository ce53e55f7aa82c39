#pragma once

#include "engine/scene/Component.h"

// A path over the farm. The object's children are its points, in their order.
class PathHolder : public Component {
public:
    Vec2 PlaceAt(float part) const;  // world coordinates at this part, 0 to 1, of the path's length
};
