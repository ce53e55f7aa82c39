#pragma once

#include "engine/base/Action.h"
#include "engine/base/Map.h"
#include "engine/base/Service.h"

// Offers the player what is missing for something. Until the shop does, the player is only told.
struct ShortagePurchase {
    virtual ~ShortagePurchase() = default;
    virtual void Offer(const Map<int, int>& items, int coins, const Action<>& onPurchased);
};
