#include <gtest/gtest.h>

#include "Content.h"
#include "Economy.h"

static const Tables& tables() {
    static Faults faults;
    static const Content content(SOURCE_DIR "/content", faults);
    return content.tables;
}

// A first evening should bring something new every ten minutes or so, and leave something for tomorrow.
TEST(Economy, aFirstEveningStaysInteresting) {
    for (unsigned seed = 1; seed <= 5; ++seed) {
        Economy economy(tables(), seed);
        economy.play(120);
        EXPECT_LE(economy.reached[3].minutes, 12) << "land opens soon after";
        EXPECT_GE(economy.level, 10);
        EXPECT_LE(economy.level, 13);
        // Enough for the way to the sea and to the secret garden, the dock and a dozen decorations.
        EXPECT_GE(economy.coins, 9000);
        EXPECT_LE(economy.coins, 25000);
    }
}

// Coins are worth earning as long as there is more to want than they buy.
TEST(Economy, thePurseNeverHoldsMoreThanFiveDaysIncome) {
    constexpr int WEEK = 7, MONTHS = 300;
    Economy economy(tables(), 1);
    economy.play(120);
    economy.rest(600);
    for (int day = 2; day <= MONTHS; ++day) {
        economy.spendDay();
        if (day >= WEEK) ASSERT_LE(economy.purse, 5 * economy.income()) << "on day " << day;
    }
    EXPECT_EQ(economy.level, 60);
}
