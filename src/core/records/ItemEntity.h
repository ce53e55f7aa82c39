#pragma once

#include "engine/base/Map.h"

// How many of each item the player holds. A used-up item keeps its key, with count 0.
struct ItemEntity {
    Map<int, int> playerItems;
};
