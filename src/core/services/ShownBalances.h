#pragma once

#include "engine/base/Service.h"

// The balances that the status bar shows. They fall at once when the player spends, and rise when the icons
// of rewards arrive. Without a status bar, they are the true ones.
struct ShownBalances {
    virtual ~ShownBalances() = default;
    virtual int Coins() const;
    virtual int Jewels() const;
    virtual int Level() const;
    virtual void AddCoins(int) {}
    virtual void AddJewels(int) {}
    virtual void AddXp(int) {}
    virtual void RedrawExperience() {}  // after a login has replaced it
};
