#pragma once

#include "core/tables/BaseHolder.h"

// What a deco costs when it is bought outright. Nothing reads this table.
struct PriceDeco {
    int id = 0;
    int coin = 0;
    int jewel = 0;
};

class PriceDecoHolder : public BaseHolder<PriceDecoHolder, PriceDeco> {};
