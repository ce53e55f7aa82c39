#pragma once

#include "engine/base/Action.h"
#include "engine/base/Map.h"
#include "engine/base/Service.h"

// Offers the player what is missing for something (core/Shortage.h). Whoever asks looks again in
// `onPurchased`: it also comes, without a purchase, when the missing things were only on their way to their
// counters, or when it isn't `isWanted` any more, which ends the offer.
struct ShortagePurchase {
    virtual ~ShortagePurchase() = default;
    virtual void Offer(const Map<int, int>& items, int coins, const Action<>& onPurchased,
                       const Func<bool()>& isWanted = {});
};
