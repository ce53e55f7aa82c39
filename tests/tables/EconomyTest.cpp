#include <gtest/gtest.h>

#include "Content.h"
#include "Economy.h"

// A first evening should bring something new every ten minutes or so, and leave something for tomorrow.
TEST(Economy, aFirstEveningStaysInteresting) {
    Faults faults;
    Content content(SOURCE_DIR "/content", faults);
    for (unsigned seed = 1; seed <= 5; ++seed) {
        Economy economy(content.tables, seed);
        economy.play(120);
        EXPECT_LE(economy.reached[3], 12) << "land opens soon after";
        EXPECT_GE(economy.level, 8);
        EXPECT_LE(economy.level, 12);
        // Enough for a few areas and a dozen decorations.
        EXPECT_GE(economy.coins, 2000);
        EXPECT_LE(economy.coins, 15000);
    }
}
