#pragma once

#include "core/records/PresentType.h"
#include "engine/base/List.h"

// One reward: so many of a thing.
struct PresentBoxItem {
    int presentAmount = 0;
    int presentCode = 0;
    PresentType presentType = PresentType::NONE;
};
