#pragma once

#include <string>

#include "engine/base/Vec2.h"

// Finds random steps for the robot: it picks something that can be touched, to tap or drag it.
struct Wanderer {
    struct Step {
        Vec2 from, to;  // equal for a tap
        std::string what;
        bool isToDrag = false;
    };
    static Step next();
};
