#pragma once

#include "engine/base/Service.h"

// Makes what grows on the farm ripe at once, in the player's state and on the screen.
struct FarmGrowth {
    virtual ~FarmGrowth() = default;
    virtual void RipenCrops() {}
    virtual void RipenTrees() {}
};
