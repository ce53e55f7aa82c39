#pragma once

#include "engine/base/List.h"
#include "engine/base/Map.h"

// The decos in stock, that is, not placed on the farm. They are counted under their stock id, which all
// variants of a deco share.
struct DecoEntity {
    List<int> newPlayerDecos;  // not looked at yet
    List<int> favoriteDecos;
    Map<int, int> playerDecos;
};

// The rank that each family of decos has reached, by the id of its first deco.
struct DecoRankEntity {
    Map<int, int> decoRanks;
};
