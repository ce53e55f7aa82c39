#pragma once

#include "core/Rarity.h"
#include "core/tables/BaseHolder.h"

// A kind of present box that orders and quests yield: how long it stays shut and what may be in it. Its coins
// grow with the player's level.
struct Box {
    int id = 0;
    int lottery_num = 0;  // n: every n-th box from orders is of this kind; 0 or less: none
    int hour = 0;         // from the start of its delivery until it can be opened
    int deco_num = 0;
    // Least rarity of its first deco, if the player's level allows; below 2 none is promised.
    int rarity_promise = 0;
    int coin_min = 0;
    int coin_max = 0;
    int jewel_min = 0;
    int jewel_max = 0;
    int lottery_quest_num = 0;  // like lottery_num, for boxes from quests
    int quest_point = 0;        // what fills the quest box
    int item1 = 0;              // chance of a hammer, in percent
    int item2_fixed_count = 0;  // upgrade ores

    bool IsNoRarityPromise() const { return rarity_promise < Rarity::RARE; }
    bool ContainsOre() const { return item2_fixed_count > 0; }
    bool MayGetHammer() const { return item1 > 0; }
    struct Coins {
        int min, max;
    };
    Coins CalcCoinMinMax(int playerLevel) const;
};

class BoxHolder : public BaseHolder<BoxHolder, Box> {
public:
    // The kind of a box that a player holds. If it has left the table, the kind with the lowest id.
    Ref<Box> FindKindOf(int boxId) const;
};
