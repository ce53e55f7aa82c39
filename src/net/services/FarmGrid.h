#pragma once

#include "engine/base/Service.h"

// The farm as it stands on the screen.
struct FarmGrid {
    virtual ~FarmGrid() = default;
    virtual void RipenCrops() {}  // those of every field, planted or not
    virtual void RipenTrees() {}
};
