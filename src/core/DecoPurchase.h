#pragma once

#include "engine/base/Ref.h"

struct Deco;
struct UpdatedStatus;

// Buys a deco of a higher rank for coins. The first purchase of a rank, the rank-up, also takes copies of the
// origin deco, which is the first of its series. After it, further decos of that rank cost only coins.
struct DecoPurchase {
    Ref<Deco> deco;  // none if there is nothing to buy
    bool isRankUp = false;
    int originId = 0, copies = 0;  // what a rank-up takes: so many copies of this deco
    int coins = 0;

    // The purchase converts to false if the deco can't be bought: an origin deco, a variant, or a rank after
    // the next one.
    static DecoPurchase Of(int decoId);
    explicit operator bool() const { return bool(deco); }

    int MissingCopies() const;
    // Takes the price and gives the deco. It doesn't raise the rank: the server does that at once, the game
    // when the answer arrives.
    Ref<UpdatedStatus> Buy() const;
};
