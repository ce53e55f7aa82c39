#pragma once

#include "engine/base/Service.h"

// The counts that the main screen shows. They fall at once when the player spends and rise when the icons of
// rewards arrive. Without a main screen there is nothing to lag behind, so the true counts answer; without an
// item page nothing of it can be spent.
struct ShownCounts {
    virtual ~ShownCounts() = default;
    virtual int Coins() const;
    virtual int Jewels() const;
    virtual int Level() const;
    virtual int Points() const;
    virtual int RecyclePoints() const;
    virtual int Item(int itemId) const;
    virtual int Deco(int decoId) const;
    virtual int Presents() const { return 0; }

    virtual void AddCoins(int) {}
    virtual void AddJewels(int) {}
    virtual void AddXp(int) {}
    virtual void AddPoints(int) {}
    virtual void AddRecyclePoints(int) {}
};
