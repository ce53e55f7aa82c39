#pragma once

#include "engine/base/Map.h"

enum class DockLoadMethod : int;
struct ShipItem;

// What the player pays for filling a crate, and the way back when somebody else was faster. It is made before
// the player is offered to buy what is missing.
class LoadPayment {
public:
    LoadPayment() = default;
    LoadPayment(const ShipItem& crate, DockLoadMethod method);
    DockLoadMethod GetMethod() const { return method; }
    const Map<int, int>& GetCost() const { return cost; }  // item to count

    void Pay(const ShipItem& crate);  // and gives the experience for it
    // Things that were bought for it go, and their price comes back.
    void GiveBack() const;

private:
    struct Balance {
        int freeJewels = 0, payJewels = 0, items = 0;
    };
    Balance Now() const;

    DockLoadMethod method{};
    Map<int, int> cost;
    Balance before;  // what was bought since then was bought for this
    Balance bought;  // jewels are the price
    int addedXp = 0;
};
