#pragma once

#include <string>

#include "engine/base/Vec2.h"

// Does what nobody planned: picks something that can be touched, whatever it is, and taps or drags it.
struct Wanderer {
    struct Step {
        Vec2 from, to;  // the same for a tap
        std::string what;
        bool isToDrag = false;
    };
    static Step next();
};
