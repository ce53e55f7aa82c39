#pragma once

#include "engine/base/Map.h"

// What the player lacks for something, and what it costs to buy just that. The game offers it before it sends
// the request; the server then works out the same.
struct Shortage {
    Map<int, int> items;  // item to count
    int coins = 0;

    // What is missing by the lower one of the true and the shown count (CountDirectory.h).
    static Shortage Of(const Map<int, int>& neededItems, int neededCoins);
    static int OfJewels(int needed);  // by the true count: jewels whose icons still fly can be spent
    explicit operator bool() const { return items.size() || coins; }

    int CalcCost() const;  // in jewels
    void Buy() const;      // pays these jewels and adds what is missing

    static int CalcCostOfCoins(int count);
    static int CalcCostOfItem(int itemId, int count);
};
