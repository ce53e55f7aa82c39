#pragma once

#include "engine/base/Service.h"

// The farm as it stands on the screen.
struct FarmGrid {
    virtual ~FarmGrid() = default;
    virtual void RipenCrops() {}
    virtual void RipenTrees() {}
};
