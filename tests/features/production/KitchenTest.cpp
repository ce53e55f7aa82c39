#include "ProductionStage.h"
#include "core/EventList.h"

class KitchenTest : public ProductionStage {};

TEST_F(KitchenTest, DishesAreCarriedIntoTheOvenAndSweptOffTheCounter) {
    OpenFarm(R"("jewels": 10, "items": {"10103": 12})");
    OpenFacility(AT_BAKERY);
    EXPECT_NE(shownText(*See("ProductionPopup/Top")).find("Bakery"), std::string::npos);
    Drag("Product40401", "ReservationContents/Character");
    Drag("Product40401", "ReservationContents/Character");
    EXPECT_EQ(Bakery().UsedSlots(), 2);
    EXPECT_EQ(UserDataManager::GetItemCount(WHEAT), 8);
    EXPECT_TRUE(existsActive("ReservationContents/ProgressArea"));

    PassAndSee(601);
    EXPECT_EQ(Bakery().FinishedGoods(), 2);
    EXPECT_TRUE(existsActive("ReservationContents/HowTo"));
    Tap("ProductionPopup/UiCloseButton");
    Run(0.5f);
    Tap(screenPlace(*See("ProductionCompleteArea")));
    EXPECT_TRUE(WaitFor([] { return existsActive("ProductionPopup/Cell3"); }))
        << "a tap on the goods over the roof opens the kitchen";
    Run(0.5f);
    Drag("Cell1", "Cell3");
    EXPECT_EQ(Bakery().FinishedGoods(), 0);
    EXPECT_EQ(UserDataManager::GetItemCount(BREAD), 2);
    Finish();
    OpenAgain();
    EXPECT_EQ(UserDataManager::GetItemCount(BREAD), 2) << "the server counts the same";
}

TEST_F(KitchenTest, AQuickSweepCollectsAllDishes) {
    OpenFarm(R"("items": {"10103": 12})");
    OpenFacility(AT_BAKERY);
    for (int dish = 1; dish <= 6; ++dish) {
        Drag("Product40401", "ReservationContents/Character");
        if (dish % 3 == 0) PassAndSee(1000);
    }
    EXPECT_EQ(Bakery().FinishedGoods(), 6);
    Drag("Cell1", "Cell7", 0.07f);
    EXPECT_EQ(Bakery().FinishedGoods(), 0);
    Finish();
}

TEST_F(KitchenTest, DishesKeepTheirPlacesDuringQuickTapsAlongTheCounter) {
    OpenFarm(R"("items": {"10103": 12})");
    OpenFacility(AT_BAKERY);
    for (int i = 0; i < 3; ++i) Drag("Product40401", "ReservationContents/Character");
    PassAndSee(1000);
    Tap("Cell1/CompleteItem");
    Tap("Cell2/CompleteItem");
    EXPECT_TRUE(existsActive("Cell3/CompleteItem"));
    Run(1);
    Tap("Cell1/CompleteItem");  // the last dish has moved to the first place, since the taps paused
    EXPECT_EQ(Bakery().FinishedGoods(), 0);
    Finish();
    OpenAgain();
    EXPECT_EQ(UserDataManager::GetItemCount(BREAD), 3);
}

TEST_F(KitchenTest, TapsTakeTheRightDishesWhileOthersAreBegunAndFinished) {
    constexpr int CROISSANT = 40402;
    OpenFarm(R"("items": {"10103": 12, "40201": 1})");
    OpenFacility(AT_BAKERY);
    for (const char* dish : {"Product40401", "Product40402", "Product40401"})
        Drag(dish, "ReservationContents/Character");
    PassAndSee(800);
    Tap("Cell1/CompleteItem");
    Drag("Product40401", "ReservationContents/Character", 0.2f);
    PassAndSee(300);
    EXPECT_EQ(Bakery().FinishedGoods(), 2);
    Tap("Cell2/CompleteItem");
    Tap("ProductionPopup/UiCloseButton");
    Run(0.5f);
    Finish();
    OpenAgain();
    EXPECT_EQ(UserDataManager::GetItemCount(BREAD), 1);
    EXPECT_EQ(UserDataManager::GetItemCount(CROISSANT), 1);
    EXPECT_EQ(Bakery().FinishedGoods(), 1);
    EXPECT_EQ(Bakery().UsedSlots(), 1);
}

TEST_F(KitchenTest, ADishForAFullQueueSwingsBack) {
    OpenFarm(R"("jewels": 5, "items": {"10103": 12})");
    OpenFacility(AT_BAKERY);
    for (int i = 0; i < 3; ++i) Drag("Product40401", "ReservationContents/Character");
    Drag("Product40401", "ReservationContents/Character");
    EXPECT_NE(shownText(*See("UiOkPopup")).find("full"), std::string::npos);
    Tap("UiOkPopup/Ok");
    Run(0.5f);
    EXPECT_TRUE(existsActive("Product40401/UiItemIcon"));
    EXPECT_FALSE(existsActive("DragIcon"));

    int jewels = UserDataManager::GetTotalJewel();
    Tap("ReserveIcon/Locked");
    Shoot("production_add_slot");
    Tap("UiYesNoPopup/Yes");
    Tap("UiOkPopup/Ok");
    EXPECT_EQ(Bakery().record->slots.size(), 4);
    EXPECT_EQ(UserDataManager::GetTotalJewel(), jewels - 5);
    Finish();
}

TEST_F(KitchenTest, JewelsFinishTheDishInTheOven) {
    OpenFarm(R"("jewels": 5, "items": {"10103": 12})");
    OpenFacility(AT_BAKERY);
    for (int i = 0; i < 2; ++i) Drag("Product40401", "ReservationContents/Character");
    Tap("ProgressArea/TimeShortenButton");
    Run(0.5f);
    Tap("BtnUseCurrency");
    Run(0.5f);
    EXPECT_EQ(Bakery().FinishedGoods(), 1);
    EXPECT_EQ(Bakery().UsedSlots(), 1);
    Finish();
}

TEST_F(KitchenTest, TheQuestionAboutJewelsStaysWhileTheOtherDishesMoveUp) {
    OpenFarm(R"("items": {"10103": 12})");
    OpenFacility(AT_BAKERY);
    for (int i = 0; i < 2; ++i) Drag("Product40401", "ReservationContents/Character");
    PassAndSee(310);
    Vec2 hurry = screenPlace(*See("ProgressArea/TimeShortenButton"));
    Tap(screenPlace(*See("Cell1/CompleteItem")));
    Tap(hurry);
    Run(1.5f);
    EXPECT_TRUE(existsActive("TimeShortenDialogPopup"));
}

TEST_F(KitchenTest, ANewLevelUnlocksADishAndShowsTheNextOne) {
    OpenFarm(R"("coins": 1)");
    OpenFacility(AT_BAKERY);
    EXPECT_TRUE(existsActive("Product40404/Lock"));
    EXPECT_FALSE(existsActive("Product40405"));
    UserDataManager::SetLevel(13);
    EventList::Raise(&EventList::OnLevelChange);
    Run(0.1f);
    EXPECT_FALSE(existsActive("Product40404/Lock"));
    EXPECT_TRUE(existsActive("Product40405/Lock"));
}
