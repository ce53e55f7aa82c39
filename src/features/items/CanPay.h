#pragma once

#include "engine/base/Action.h"
#include "engine/base/Map.h"

// Whether the player has what something costs; `items` has the counts by item id. Call it right before the
// cost is taken. If something is missing, a popup offers to buy it, and `tryAgain` is called as soon as it is
// there:
//
//   void Oven::Bake() {
//       if (!canPay(materials, 0, {this, &Oven::Bake})) return;
//
// If the reason for paying can end while the popup is open, `isWanted` tells whether it still holds. Once it
// doesn't, the popup closes without selling anything, and `tryAgain` can tell the player why.
bool canPay(const Map<int, int>& items, int coins, const Action<>& tryAgain,
            const Func<bool()>& isWanted = {});
// Whether the player has so many jewels. If not, a popup leads to the shop.
bool canPayJewels(int jewels);
