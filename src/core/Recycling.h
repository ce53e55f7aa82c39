#pragma once

#include <cstdint>

#include "engine/base/Ref.h"

struct UpdatedStatus;

// Copies of a deco that become recycle points.
struct Recycling {
    int decoId = 0, count = 0;

    int Points() const;
    bool HasRoom() const;  // for these points
    Ref<UpdatedStatus> Do(std::int64_t at) const;
};
