#pragma once

#include "engine/base/Action.h"
#include "engine/base/Map.h"
#include "engine/base/Service.h"

// Offers to buy what the player lacks for something (core/Shortage.h). `onPurchased` must check again whether
// anything is missing. It is also called without a purchase: if the missing things were only flying to their
// counters, or if `isWanted` has become false, which ends the offer.
struct ShortagePurchase {
    virtual ~ShortagePurchase() = default;
    virtual void Offer(const Map<int, int>& items, int coins, const Action<>& onPurchased,
                       const Func<bool()>& isWanted = {});
};
