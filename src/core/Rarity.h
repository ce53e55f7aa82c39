#pragma once

// How rare a deco is, by the numbers that the tables and the server use.
struct Rarity {
    static constexpr int NORMAL = 1, RARE = 2, SUPER_RARE = 3, ULTRA_RARE = 4;
};
