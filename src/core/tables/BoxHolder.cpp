/*
 * Finds the kind of a present box and scales its coins with the player's level.
 */
#include "core/tables/BoxHolder.h"

#include "core/tables/LevelHolder.h"
#include "engine/base/Fields.h"

FIELDS(Box, id, lottery_num, hour, deco_num, rarity_promise, coin_min, coin_max, jewel_min, jewel_max,
       lottery_quest_num, quest_point, item1, item2_fixed_count)
FIELDS(BoxHolder, rows)

Ref<Box> BoxHolder::FindKindOf(int boxId) const {
    Ref<Box> kind = FindById(boxId);
    if (!kind)
        for (const Ref<Box>& box : rows)
            if (!kind || box->id < kind->id) kind = box;
    // Only an empty table leads to the default Box, whose numbers are all 0.
    return kind ? kind : make<Box>();
}

// Computed in single precision, which decides how the coins are rounded.
Box::Coins Box::CalcCoinMinMax(int playerLevel) const {
    Ref<Level> level = LevelHolder::INSTANCE->FindById(playerLevel);
    // lottery_ex_coin counts in thousandths: 250 gives a multiplier of 1.25, so a coin_min of 30
    // becomes 37.5 and is cut to 37. A level without a row leaves the multiplier at 1.
    float multiplier = 1 + (level ? float(level->lottery_ex_coin) : 0) / 1000;
    return {int(float(coin_min) * multiplier), int(float(coin_max) * multiplier)};
}
