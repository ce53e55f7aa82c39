#pragma once

#include "engine/base/List.h"

// A fruit tree. Whether its fruit is ripe follows from the start and the time that the item takes: shortening
// moves the start and leaves the end alone.
struct ProductionTreeData {
    std::int64_t endTime = 0;
    int itemId = 0;
    std::int64_t startTime = 0;  // 0: ripe
    int x = 0, y = 0;
};

struct ProductionTreeEntity {
    List<Ref<ProductionTreeData>> items;
};
