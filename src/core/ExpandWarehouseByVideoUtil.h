#pragma once

#include <cstdint>

// When another video may enlarge the warehouse: a certain number of times, once in each half of the day.
struct ExpandWarehouseByVideoUtil {
    static int GetVideoExpandLimit();
    static bool HasReachedVideoExpandLimit();
    static bool SatisfiesCoolTimeCondition(std::int64_t now);  // no video yet in this half of the day
    static bool CanExpandWarehouseIfVideoWasShown(std::int64_t now);
};
