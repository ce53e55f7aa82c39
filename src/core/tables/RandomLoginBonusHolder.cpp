#include "core/tables/RandomLoginBonusHolder.h"

#include "engine/base/Fields.h"

FIELDS(RandomLoginBonus, id, can_be_drawn, present_type, present_id_in_type, present_count, add_present_type,
       add_present_id_in_type, add_present_count, odds)
FIELDS(RandomLoginBonusHolder, rows)

bool RandomLoginBonus::IsSameBasicBonus(const RandomLoginBonus& other) const {
    return present_type == other.present_type && present_id_in_type == other.present_id_in_type &&
           present_count == other.present_count;
}

int RandomLoginBonusHolder::GetTotalOddsValue(Test test) const {
    int total = 0;
    for (const Ref<RandomLoginBonus>& prize : rows)
        if (prize->can_be_drawn && (!test || test(*prize))) total += prize->odds;
    return total;
}

Ref<RandomLoginBonus> RandomLoginBonusHolder::GetRandomLoginBonusFromOddsValueInTotalOddsValue(
    int oddsValue, Test test) const {
    int sum = 0;
    for (const Ref<RandomLoginBonus>& prize : rows) {
        if (!prize->can_be_drawn || (test && !test(*prize))) continue;
        sum += prize->odds;
        if (oddsValue < sum) return prize;
    }
    return rows.size() ? rows[rows.size() - 1] : nullptr;
}
