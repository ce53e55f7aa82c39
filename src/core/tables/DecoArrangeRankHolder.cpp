/*
 * Lists the fields of the rank costs. FindByRankRarity builds on their ids: rank 3 with rarity 2
 * is row 32.
 */
#include "core/tables/DecoArrangeRankHolder.h"

#include "engine/base/Fields.h"

FIELDS(DecoArrangeRank, id, rank, rarity, rank_unlock_deco_num, rank_unlock_coin_num, coin_purchase,
       default_recycle_point, onetime_recycle_count_to_get_bonus, bonus_recycle_point)
FIELDS(DecoArrangeRankHolder, rows)
