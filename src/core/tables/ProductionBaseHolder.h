#pragma once

#include "core/tables/BaseHolder.h"

enum class ProductionType { None, Field, Tree, Husbandry, Kitchen };

// A deco that produces things. Its id is the deco's; other decos have no row.
struct ProductionBase {
    int id = 0;
    int sort = 0;
    ProductionType type = ProductionType::None;
    int build_time = 0;   // seconds after placing it
    int build_jewel = 0;  // nothing reads it
    int price_slot3 = 0;  // for further slots: coins for animals, jewels for kitchens
    int price_slot4 = 0;
    int price_slot5 = 0;
    int price_slot6 = 0;
};

class ProductionBaseHolder : public BaseHolder<ProductionBaseHolder, ProductionBase> {};
