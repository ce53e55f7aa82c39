#pragma once

#include "engine/base/Action.h"
#include "engine/base/Service.h"

// Completes purchases that were paid for, but not delivered because the game or the server had stopped: one
// after the other is given to the player and reported. An error ends it; the rest waits for the next time.
struct PurchaseReplay {
    static void Start();  // also shows the messages and questions for the player
};

// The dress shop's part. All dresses are one product, so the game may not know which dress was paid for.
struct PaidDresses {
    virtual ~PaidDresses() = default;
    virtual void Choose(const Action<>& /*onClose*/) {}  // the player chooses a dress, which is then reserved
    virtual void ShowObtained(int /*dressId*/) {}
};
