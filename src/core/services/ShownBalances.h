#pragma once

#include "engine/base/Service.h"

// What the status bar shows. It falls at once when the player spends and rises when the icons of rewards
// arrive. Without a bar there is nothing to lag behind, so the true counts answer.
struct ShownBalances {
    virtual ~ShownBalances() = default;
    virtual int Coins() const;
    virtual int Jewels() const;
    virtual int Level() const;
    virtual void AddCoins(int) {}
    virtual void AddJewels(int) {}
    virtual void AddXp(int) {}
    virtual void RedrawExperience() {}  // a login has replaced it
};
