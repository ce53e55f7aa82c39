#pragma once

#include "engine/base/List.h"

// What a player can grow and place from a level on.
struct LevelNews {
    explicit LevelNews(int level);
    List<int> crops;  // item ids
    List<int> decos;  // of the lowest rank, without those from lotteries and the secret garden
};
