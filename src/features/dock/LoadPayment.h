#pragma once

#include "engine/base/Map.h"

enum class DockLoadMethod : int;
struct ShipItem;

// What the player pays for filling a crate, and the refund if a friend was faster. Create it before missing
// items are offered for jewels: it notes what the player has, to know what was bought for this crate.
class LoadPayment {
public:
    LoadPayment() = default;
    LoadPayment(const ShipItem& crate, DockLoadMethod method);
    DockLoadMethod GetMethod() const { return method; }
    const Map<int, int>& GetCost() const { return cost; }  // item to count

    void Pay(const ShipItem& crate);  // takes the cost and gives the experience
    // Refunds the payment and takes the experience back. For items that were bought for this crate, their
    // jewels are refunded instead.
    void GiveBack() const;

private:
    struct Balance {
        int freeJewels = 0, payJewels = 0, items = 0;
    };
    Balance Now() const;

    DockLoadMethod method{};
    Map<int, int> cost;
    Balance before;  // at the creation of this LoadPayment; what is bought until Pay() is for this crate
    Balance bought;  // the items bought for this crate, and the jewels paid for them
    int addedXp = 0;
};
