#pragma once

#include "core/tables/BaseHolder.h"

// The deco that comes with the first subscription to a course.
struct SubscriptionFirstTimeBonus {
    int id = 0;
    int bonus_deco_id = 0;
};

class SubscriptionFirstTimeBonusHolder
    : public BaseHolder<SubscriptionFirstTimeBonusHolder, SubscriptionFirstTimeBonus> {};
