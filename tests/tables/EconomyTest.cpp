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
        EXPECT_LE(economy.reached[3].minutes, 12) << "land opens soon after";
        EXPECT_GE(economy.level, 10);
        EXPECT_LE(economy.level, 13);
        // Enough for the way to the sea and to the secret garden, the dock and a dozen decorations.
        EXPECT_GE(economy.coins, 9000);
        EXPECT_LE(economy.coins, 25000);
    }
}
