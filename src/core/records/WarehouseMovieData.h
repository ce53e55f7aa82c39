#pragma once

#include <cstdint>

// The videos watched for more room in the warehouse: one more place each.
struct WarehouseMovieData {
    int watchCount = 0;
    std::int64_t lastWatchTime = 0;
};
