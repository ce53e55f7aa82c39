#pragma once

#include "engine/base/Action.h"
#include "engine/base/Service.h"

// Completes what was paid for while the game or the server couldn't go on: one purchase after the other is
// given to the player and reported. An error ends it; the rest waits for the next time.
struct PurchaseReplay {
    static void Start();  // asks and tells the player whatever is necessary
};

// The dress shop's part, since all dresses are one product: which one it was for can get lost.
struct PaidDresses {
    virtual ~PaidDresses() = default;
    virtual void Choose(const Action<>& /*onClose*/) {}  // one that the player doesn't have is reserved then
    virtual void ShowObtained(int /*dressId*/) {}
};
