#pragma once

#include "core/tables/BaseHolder.h"

// Coins for jewels. The game doesn't sell them: nothing reads this table.
struct Coin {
    int id = 0;
    int jewel_cost = 0;
    int coin = 0;
    int ex_coin = 0;  // a bonus
};

class CoinHolder : public BaseHolder<CoinHolder, Coin> {};
