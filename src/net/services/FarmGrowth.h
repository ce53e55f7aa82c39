#pragma once

#include "engine/base/Service.h"

// What grows on the farm, as it stands on the screen.
struct FarmGrowth {
    virtual ~FarmGrowth() = default;
    virtual void RipenCrops() {}
    virtual void RipenTrees() {}
};
