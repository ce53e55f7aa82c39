#pragma once

#include "core/tables/BaseHolder.h"

// A customer who places orders. The name is the text "order_" + id.
struct Order {
    int id = 0;
};

class OrderHolder : public BaseHolder<OrderHolder, Order> {};
