#pragma once

#include <cstdint>

#include "engine/base/List.h"

struct OrderData;
struct ProductionItem;

// The customers and their orders: as many as the player's level has places, for things that the player can
// make.
struct OrderBoard {
    static List<Ref<ProductionItem>> whatThePlayerCanMake();
    static void fill();                    // new orders for places without one that can be met
    static void renew();                   // other wishes at every place, open at once
    static Ref<OrderData> find(int slot);  // refuses a place without an order
    static Ref<OrderData> replace(int slot, std::int64_t since, std::int64_t secondsUntilOpen);
};
