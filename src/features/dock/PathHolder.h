#pragma once

#include "engine/scene/Component.h"

// A way over the farm, which its children mark from the beginning to the end.
class PathHolder : public Component {
public:
    Vec2 PlaceAt(float part) const;  // world coordinates at this part, 0 to 1, of the path's length
};
