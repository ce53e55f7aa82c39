#pragma once

#include "core/records/PresentType.h"
#include "core/tables/BaseHolder.h"
#include "engine/base/Func.h"

// A prize of the random login bonus, with a second present on top.
struct RandomLoginBonus {
    int id = 0;
    bool can_be_drawn = false;
    PresentType present_type = PresentType::NONE;
    int present_id_in_type = 0;
    int present_count = 0;
    PresentType add_present_type = PresentType::NONE;
    int add_present_id_in_type = 0;
    int add_present_count = 0;
    int odds = 0;  // against the sum of all that can be drawn

    bool IsSameBasicBonus(const RandomLoginBonus& other) const;  // ignores the second present
};

class RandomLoginBonusHolder : public BaseHolder<RandomLoginBonusHolder, RandomLoginBonus> {
public:
    using Test = Func<bool(const RandomLoginBonus&)>;  // an empty one accepts all
    int GetTotalOddsValue(Test test = nullptr) const;
    // The prize for a random number from 0 to below the total, which must be above 0.
    Ref<RandomLoginBonus> GetRandomLoginBonusFromOddsValueInTotalOddsValue(int oddsValue,
                                                                           Test test = nullptr) const;
};
