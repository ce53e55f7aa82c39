#include <gtest/gtest.h>

#include "features/story/HintList.h"

// The buildings of the levels 3, 6, 9 and 12 are 103, 106, 109 and 112.
static constexpr int FLOWERBED = 23, DOCK = 21, APPLE = 201, CHERRY = 202, HONEY = 210;

static HintList atLevel(int level, const List<int>& buildings, const List<int>& built) {
    HintList hints;
    hints.flowerbedLevel = hints.treeLevel = 15;
    hints.dockLevel = 8;
    hints.flowerbed = FLOWERBED;
    hints.dock = DOCK;
    hints.appleTree = APPLE;
    hints.cherryTree = CHERRY;
    hints.honeyTree = HONEY;
    hints.level = level;
    hints.buildings = buildings;
    hints.isBuilt = [built](int decoId) { return built.has(decoId); };
    return hints;
}

// The ids of the listed hints, with a "!" if they are done.
static std::string shown(const HintList& hints) {
    std::string text;
    for (const Hint& hint : hints.Rows()) text += std::to_string(hint.id) + (hint.isDone ? "! " : " ");
    return text;
}

TEST(HintList, ListsOpenHintsBeforeDoneOnes) {
    HintList hints = atLevel(10, {112, 109, 106, 103}, {103, 109});
    EXPECT_EQ(shown(hints), "21 112 106 109! 103! ");
    hints.level = 8;
    EXPECT_EQ(shown(hints), "21 112 106 109! 103! ") << "a hint is there from its level on";
    hints.level = 7;
    EXPECT_EQ(shown(hints), "112 106 109! 103! ");
    hints.level = 10;
    hints.isDockOpen = true;
    EXPECT_EQ(shown(hints), "112 106 109! 103! 21! ");
}

TEST(HintList, HoneyTreesComeOneAfterTheOther) {
    HintList hints = atLevel(15, {}, {});
    hints.isDockOpen = hints.knowsFlowerbed = hints.hasAppleTree = true;
    EXPECT_EQ(shown(hints), "202 210 23! 21! 201! ");
    hints.honeyTrees = 2;
    EXPECT_EQ(shown(hints), "202 212 23! 21! 211! 210! 201! ");
    hints.honeyTrees = 3;
    EXPECT_EQ(shown(hints), "202 23! 21! 212! 211! 210! 201! ");
}
