#include "ProductionStage.h"
#include "core/UpdatedStatus.h"
#include "core/records/Boost.h"
#include "engine/draw/Text.h"
#include "engine/robot/Hand.h"
#include "features/mainscreen/MainStatus.h"
#include "net/wire/InventoryApi.h"

class BarnTest : public ProductionStage {
protected:
    void RingTheBell() {
        // The farm first asks the server for active boosts, whose answer would undo this one.
        Finish();
        constexpr int BELL = int(Boost::DOUBLE_ANIMAL_PRODUCTS);
        UserDataManager::UseSpecialItem(BELL, 1);
        Ref<UpdatedStatus> counts = UpdatedStatus::Create();
        counts->UpdateItem(BELL);
        UseSpecialReq use;
        use.itemId = BELL;
        use.updatedStatus = counts->ConvertToHash();
        Ask(Api::UseSpecial, use);
    }
};

TEST_F(BarnTest, FeedIsDrawnOverTheAnimalsAndTheirMilkCollected) {
    OpenFarm(R"("coins": 300, "items": {"10103": 12})");
    OpenFacility(AT_BARN);
    Tap("Animal3");
    EXPECT_FALSE(existsActive("DragHint")) << "the third place isn't bought yet";
    Tap("Animal1");
    EXPECT_TRUE(existsActive("DragHint"));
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

TEST_F(BarnTest, ABoostDoublesTheMilk) {
    OpenFarm(R"("items": {"90003": 1})");
    RingTheBell();
    OpenFacility(AT_BARN);
    Drag("Product30101", "Animal1");
    PassAndSee(181);
    Tap("Cell1/CompleteItem");
    EXPECT_EQ(UserDataManager::GetItemCount(MILK), 2);
    Finish();
}

TEST_F(BarnTest, ABoostThatEndsDuringASweepDoublesAllOfItsMilk) {
    OpenFarm(R"("items": {"90003": 1, "10103": 12})");
    RingTheBell();
    OpenFacility(AT_BARN);
    Drag("Product30101", "Animal1");
    Drag("Product30101", "Animal2");
    PassAndSee(48 * 3600 - 60);
    Vec2 from = screenPlace(*See("Cell1")), to = screenPlace(*See("Cell2"));
    Hand::moveMouse(from);
    Run(0.1f);
    Hand::pressMouse(from, true);
    Run(0.1f);
    Pass(120);
    for (Vec2 next : {(from + to) / 2, to}) {
        Hand::moveMouse(next);
        Run(0.1f);
    }
    Hand::pressMouse(to, false);
    Run(0.1f);
    EXPECT_EQ(UserDataManager::GetItemCount(MILK), 4);
    Finish();
}

TEST_F(BarnTest, WithAFullWarehouseTheMilkStaysWhereItIs) {
    OpenFarm(R"("items": {"10103": 5000})");
    OpenFacility(AT_BARN);
    Drag("Product30101", "Animal1");
    Drag("Product30101", "Animal2");
    PassAndSee(181);
    Drag("Cell1", "Cell3");
    Run(0.5f);
    EXPECT_EQ(popups->GetPopupCount(), 2) << "one message for the whole stroke";
    EXPECT_EQ(Barn().FinishedGoods(), 2);
    Finish();
}

TEST_F(BarnTest, APriceIsRedOnlyUntilTheCoinsForItHaveArrived) {
    OpenFarm(R"("coins": 0)");
    OpenFacility(AT_BARN);
    MainStatus::Instance->AddStatus(StatusType::Coin, -400);  // they are still flying
    Tap("Animal3/CloverPlusButton");
    auto price = See("UiYesNoPopup/Cost/Price/Count")->get<Text>();
    Color red = price->color;
    MainStatus::Instance->AddStatus(StatusType::Coin, 400);
    EXPECT_NE(price->color.g, red.g);
}
