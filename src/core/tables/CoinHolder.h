#pragma once

#include "core/tables/BaseHolder.h"

// Coins that the shop sells for jewels.
struct Coin {
    int id = 0;
    int jewel_cost = 0;
    int coin = 0;
    int ex_coin = 0;  // on top
};

class CoinHolder : public BaseHolder<CoinHolder, Coin> {};
