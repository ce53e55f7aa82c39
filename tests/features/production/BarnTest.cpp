#include "ProductionStage.h"

class BarnTest : public ProductionStage {};

TEST_F(BarnTest, FeedIsDrawnOverTheAnimalsAndTheirMilkCollected) {
    OpenFarm(R"("coins": 300, "items": {"10103": 12})");
    OpenFacility(AT_BARN);
    Drag("Product30101", "Animal1");
    EXPECT_EQ(Barn().UsedSlots(), 1);
    Drag("Product30101", "Animal2");
    EXPECT_EQ(Barn().UsedSlots(), 2);
    Tap("Animal1");
    EXPECT_TRUE(existsActive("HusbandryContents/ProgressArea"));

    PassAndSee(181);
    EXPECT_FALSE(existsActive("HusbandryContents/ProgressArea"));
    Drag("Cell1", "Cell2");
    EXPECT_EQ(UserDataManager::GetItemCount(MILK), 2);

    int coins = UserDataManager::GetCoin();
    Tap("Animal3/CloverPlusButton");
    Tap("UiYesNoPopup/Yes");
    Tap("UiOkPopup/Ok");
    EXPECT_EQ(Barn().record->slots.size(), 3);
    EXPECT_EQ(UserDataManager::GetCoin(), coins - 300);
    Finish();
}
