#include <gtest/gtest.h>

#include "farm/grid/IsoGrid.h"

TEST(IsoGrid, LeadsFromTheWorldToCells) {
    struct {
        Vec2 world;
        Cell cell, inside;
    } const cases[] = {
        {{0, 3000}, {0, 0}, {0, 0}},         // the top corner
        {{61, 2970}, {1, 0}, {1, 0}},        // x grows to the lower right
        {{-61, 2970}, {0, 1}, {0, 1}},       // y to the lower left
        {{-90, 3000}, {0, 0}, {0, 0}},       // less than a cell outside counts as the first one
        {{0, 5000}, {-33, -33}, {0, 0}},     // far above
        {{0, -4000}, {116, 116}, {116, 99}}  // far below
    };
    for (const auto& each : cases) {
        EXPECT_EQ(IsoGrid::ToCell(each.world), each.cell) << each.world.x << ", " << each.world.y;
        EXPECT_EQ(IsoGrid::ToCellInside(each.world), each.inside) << each.world.x << ", " << each.world.y;
    }
    EXPECT_EQ(IsoGrid::ToWorld({149, 0}), Vec2(8940, -1500));
    EXPECT_EQ(IsoGrid::ToWorld({0, 99}), Vec2(-5940, 0));
    EXPECT_EQ(IsoGrid::MiddleOf({10, 4}, 3), Vec2(360, 2490));
    for (int y = 0; y < IsoGrid::NUM_Y; y += 7)
        for (int x = 0; x < IsoGrid::NUM_X; x += 7)
            EXPECT_EQ(IsoGrid::ToCell(IsoGrid::ToWorld({x, y})), Cell(x, y));
}

TEST(IsoGrid, NeighboursDontOverlap) {
    EXPECT_TRUE(IsoGrid::Overlap({11, 11}, 2, {12, 12}, 1));
    EXPECT_FALSE(IsoGrid::Overlap({13, 10}, 2, {12, 12}, 1));
    EXPECT_FALSE(IsoGrid::Overlap({0, 0}, 3, {3, 0}, 3));
    EXPECT_TRUE(IsoGrid::Overlap({5, 5}, 1, {4, 4}, 3));  // one inside the other
}
