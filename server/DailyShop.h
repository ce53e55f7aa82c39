#pragma once

#include "engine/base/List.h"

// The shop whose offers change every day: one for each place, drawn from those that the table has for the
// place and the day of the week.
struct DailyShop {
    static int today();                       // the number of the day's line-up
    static void refresh();                    // when the player's line-up is of another day
    static void offer(const List<int>& ids);  // these today, one for each place
};
