#pragma once

#include <vector>

#include "engine/base/Service.h"
#include "engine/base/Vec2.h"

// Where the game shows the player what to do now, for whoever plays by that alone.
struct TouchHint {
    virtual ~TouchHint() = default;
    // On the screen: a place to tap, or the way of a drag.
    virtual std::vector<Vec2> Way() const { return {}; }
};
