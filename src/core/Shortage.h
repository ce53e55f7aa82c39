#pragma once

#include "engine/base/Map.h"

// What the player lacks for something, and what it costs to buy just that. The game offers it before it sends
// the request; the server then works out the same.
struct Shortage {
    Map<int, int> items;  // item to count
    int coins = 0;

    // So much of the need as either the true or the shown count doesn't cover.
    static Shortage Of(const Map<int, int>& neededItems, int neededCoins);
    static int OfJewels(int needed);  // those that still fly to their counter can be spent, too
    explicit operator bool() const { return items.size() || coins; }

    int CalcCost() const;  // in jewels
    void Buy() const;      // for them

    static int CalcCostOfCoins(int count);
    static int CalcCostOfItem(int itemId, int count);
};
