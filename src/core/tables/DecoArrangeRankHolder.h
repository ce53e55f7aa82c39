#pragma once

#include "core/tables/BaseHolder.h"

// What a rank costs and what its decos give back when recycled, for each rarity. The id is rank x 10 +
// rarity; rank 0 is for variants.
struct DecoArrangeRank {
    int id = 0;
    int rank = 0;
    int rarity = 0;
    int rank_unlock_deco_num = 0;  // copies and coins that reaching the rank takes
    int rank_unlock_coin_num = 0;
    int coin_purchase = 0;  // for one more copy, once the rank is reached
    int default_recycle_point = 0;
    int onetime_recycle_count_to_get_bonus = 0;  // for each so many recycled at once; 0 or less: no bonus
    int bonus_recycle_point = 0;
};

class DecoArrangeRankHolder : public BaseHolder<DecoArrangeRankHolder, DecoArrangeRank> {
public:
    Ref<DecoArrangeRank> FindByRankRarity(int rank, int rarity) const { return FindById(rank * 10 + rarity); }
};
