#include "ProductionStage.h"
#include "engine/robot/Hand.h"
#include "ui/rewards/MoveIconLayer.h"

class SeedRowTest : public ProductionStage {
protected:
    void OpenSeeds() {
        Open(R"({"level": 5})");
        Run(1);
        Tap("deco1010100#3");
        EXPECT_TRUE(WaitFor([] { return existsActive("UiCropPlant"); }));
        Run(0.6f);
    }
};

TEST_F(SeedRowTest, MissingCoinsAreAskedForAfterRewardsHaveLanded) {
    OpenSeeds();
    UserDataManager::UseCoin(UserDataManager::GetCoin());
    MoveIconLayer::Instance()->MoveIcon({{.itemId = 10101, .num = 3, .type = MoveIconType::Item}});
    Drag("Seed10102", "deco1010100#3");
    EXPECT_TRUE(WaitFor([] { return existsActive("UiInsufficientObjectPurchasePopup"); }));
    EXPECT_EQ(UserDataManager::GetCoin(), 0);
}

TEST_F(SeedRowTest, TheBackKeyPutsALiftedSeedAway) {
    OpenSeeds();
    Vec2 seed = screenPlace(*See("Seed10102"));
    Hand::moveMouse(seed);
    Hand::pressMouse(seed, true);
    Run(0.1f);
    EXPECT_TRUE(existsActive("DragIcon"));
    PressBack();
    Run(0.5f);
    EXPECT_FALSE(existsActive("DragIcon"));
    Hand::pressMouse(seed, false);
    Run(0.1f);
}

TEST_F(SeedRowTest, ATapOnASeedTellsWhereToDragIt) {
    OpenSeeds();
    EXPECT_FALSE(existsActive("UiCropPlant/Hint"));
    Tap("Seed10102");
    Run(0.4f);
    EXPECT_TRUE(existsActive("UiCropPlant/Hint"));
    Shoot("production_seed_tapped");
}
