#pragma once

#include "engine/scene/Component.h"

// A way over the farm, which its children mark from the beginning to the end.
class PathHolder : public Component {
public:
    Vec2 PlaceAt(float part) const;  // of its length, from 0 to 1; in the world
};
