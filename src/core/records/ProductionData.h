#pragma once

#include "engine/base/List.h"

// One thing being made. An empty slot has all three at 0.
struct ProductionSlot {
    std::int64_t endTime = 0;
    int itemID = 0;
    std::int64_t startTime = 0;
};

// What one facility makes and has ready. It belongs to the facility that stands on its cell.
struct ProductionData {
    List<int> showcaseItems;  // finished items to collect; 0 is a free place
    List<int> unknownItems;   // finished items that have left the tables; kept until they are back
    List<Ref<ProductionSlot>> slots;
    int x = 0, y = 0;
};

struct ProductionAnimalEntity {
    List<Ref<ProductionData>> items;  // of the husbandry facilities
};
struct ProductionKitchenEntity {
    List<Ref<ProductionData>> items;
};
