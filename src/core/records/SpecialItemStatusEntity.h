#pragma once

#include "engine/base/Map.h"

// The effect of a special item, which lasts for a while from its use.
struct SpecialItemStatus {
    std::int64_t endTime = 0;
    int itemId = 0;
    std::int64_t startTime = 0;
};

struct SpecialItemStatusEntity {
    Map<int, Ref<SpecialItemStatus>> statusList;  // by item
};
