#include <gtest/gtest.h>

#include <map>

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

TEST(Economy, whatAMakerLearnsLaterPaysMore) {
    Faults faults;
    Content content(SOURCE_DIR "/content", faults);
    std::map<std::pair<int, int>, const Row*> goods;  // by their maker and level
    for (const Row& row : content.tables.at("prod_item").rows)
        goods[{row.number("deco_id"), row.number("unlock_lv")}] = &row;
    const Row* before = nullptr;
    for (auto [place, row] : goods) {
        if (before && before->number("deco_id") == place.first) {
            EXPECT_GT(row->number("order_coin"), before->number("order_coin")) << row->id();
        }
        before = row;
    }
}
