#pragma once

#include <vector>

#include "engine/base/Service.h"
#include "engine/base/Vec2.h"

// A service (Service.h) that tells the robot what the tutorial wants the player to do now.
struct TouchHint {
    virtual ~TouchHint() = default;
    // On the screen: one place to tap, or the way of a drag. Empty if there is nothing to do.
    virtual std::vector<Vec2> Way() const { return {}; }
};
