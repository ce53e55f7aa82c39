#pragma once

#include "core/Rarity.h"
#include "core/tables/DecoHolder.h"

// How rare the decos are that present boxes hold. The server draws by these odds, and the shop tells them.
struct BoxOdds {
    static constexpr int WHOLE = 1000;

    // How many of `WHOLE` decos have this rarity. `promise` is the least that they can have; below 2: any.
    static int Of(int rarity, int promise);
    static int RarityOf(int drawn, int promise);   // `drawn` is from 0 to below `WHOLE`
    static List<Ref<Deco>> FindDecos(int rarity);  // that boxes can hold at the player's level
};
