#pragma once

#include "engine/base/Ref.h"

struct Deco;
struct UpdatedStatus;

// A copy of a deco of a higher rank, for coins. The first one is a rank-up: it takes copies of the series'
// first deco, too, and from then on the player can buy more of them.
struct DecoPurchase {
    Ref<Deco> deco;  // none if there is nothing to buy
    bool isRankUp = false;
    int originId = 0, copies = 0;  // those that it takes
    int coins = 0;

    static DecoPurchase Of(int decoId);  // none of a rank beyond the next one, nor of a first or varied deco
    explicit operator bool() const { return bool(deco); }

    int MissingCopies() const;
    // Takes what it costs and gives the deco. The rank itself is set apart: by the server at once, by the
    // game with its answer.
    Ref<UpdatedStatus> Buy() const;
};
