#pragma once

#include <string>

#include "engine/base/List.h"
#include "engine/base/Service.h"

// The platform's store, which sells for real money.
struct Store {
    virtual ~Store() = default;
    // Registers what the game sells. Once the store is ready, the receipts of subscriptions are fetched
    // again.
    virtual void Initialize(const List<std::string>& /*consumables*/,
                            const List<std::string>& /*subscriptions*/) {}
    virtual void ClearPurchasingDatas() {}  // forgets the purchase that is under way
};
