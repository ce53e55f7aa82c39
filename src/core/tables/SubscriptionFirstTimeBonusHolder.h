#pragma once

#include "core/tables/BaseHolder.h"

// The deco that a player gets with a first subscription.
struct SubscriptionFirstTimeBonus {
    int id = 0;
    int bonus_deco_id = 0;
};

class SubscriptionFirstTimeBonusHolder
    : public BaseHolder<SubscriptionFirstTimeBonusHolder, SubscriptionFirstTimeBonus> {};
