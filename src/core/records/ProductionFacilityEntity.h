#pragma once

#include "engine/base/List.h"

// A production facility on the farm, from the start of its construction on.
struct ProductionFacilityData {
    std::int64_t buildEndTime = 0;
    std::int64_t buildStartTime = 0;
    bool completed = false;
    int decoId = 0;
    int grade = 0;
    int x = 0, y = 0;
};

struct ProductionFacilityEntity {
    List<Ref<ProductionFacilityData>> productionFacilities;
};
