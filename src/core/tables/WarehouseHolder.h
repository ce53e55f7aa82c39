#pragma once

#include "core/tables/BaseHolder.h"

// What raising the warehouse to this level costs and how much room it adds.
struct Warehouse {
    int id = 0;
    int required_item_num = 0;  // hammers
    int capacity = 0;
};

class WarehouseHolder : public BaseHolder<WarehouseHolder, Warehouse> {};
