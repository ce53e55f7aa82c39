#pragma once

#include "engine/base/Action.h"
#include "engine/base/Map.h"

// Whether the player has what something costs; asked right before it is taken. If not, a popup offers to buy
// what is missing, and `tryAgain` is called as soon as it is there:
//
//   void Oven::Bake() {
//       if (!canPay(materials, 0, {this, &Oven::Bake})) return;
//
// What can end while the popup is open says in `isWanted` whether it is still on. Once it isn't, nothing is
// sold any more, and `tryAgain` can tell the player why.
bool canPay(const Map<int, int>& items, int coins, const Action<>& tryAgain,  // item to count
            const Func<bool()>& isWanted = {});
bool canPayJewels(int jewels);  // the popup leads to the shop for them, and nothing else happens
