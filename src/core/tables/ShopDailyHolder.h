#pragma once

#include "core/tables/BaseHolder.h"

// An offer that the daily shop may draw.
struct ShopDaily {
    int id = 0;
    int type = 0;       // PresentType
    int target_id = 0;  // its id in the table of that type
    int cost_coin = 0;
    int cost_jewel = 0;
    List<int> slot;  // places where it may stand
    List<int> dow;   // days of the week; 0: Sunday
    int num = 0;     // pieces
    bool pickup_flag = false;
};

class ShopDailyHolder : public BaseHolder<ShopDailyHolder, ShopDaily> {};
