#pragma once

#include "engine/base/List.h"

// The shop whose offers change every day: one for each slot, drawn from those that the table allows for that
// slot and day of the week.
struct DailyShop {
    static int today();                       // the id of today's offers
    static void refresh();                    // draws new offers unless the player has today's
    static void offer(const List<int>& ids);  // makes these today's offers, one for each slot
};
