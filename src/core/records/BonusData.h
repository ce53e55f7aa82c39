#pragma once

#include <cstdint>

// A while in which orders pay more experience, more coins, or both.
struct BonusData {
    int id = 0;
    int increase = 0;  // in tenths: 15 is one and a half times
    std::int64_t startTime = 0, endTime = 0;
    int type = 0;  // 1 experience, 2 coins, 3 both

    bool hasOrderXpBonus() const { return type == 1 || type == 3; }
    bool hasOrderCoinBonus() const { return type == 2 || type == 3; }
};
