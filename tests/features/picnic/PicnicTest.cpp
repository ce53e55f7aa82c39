#include "GameStage.h"
#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/records/PicnicEntity.h"
#include "core/tables/ProductionItemHolder.h"
#include "engine/robot/Eye.h"
#include "ui/blocker/BlockLayer.h"
#include "ui/rewards/BoxOpenAnimation.h"

// A player at level 12 with goods for all wishes, in a picnic with these points.
static std::string withGoods(int points, const std::string& more = "") {
    return R"({"level": 12, "jewels": 300, "coins": 900, "stories": [34], "items": {"10101": 99, "10102": 99,
        "10103": 99, "10104": 99, "10105": 99, "10106": 99, "20101": 99, "20201": 99, "20301": 99, "20401": 99,
        "30101": 99, "30201": 99, "40101": 99, "40102": 99, "40103": 99}, "picnic": )" +
           std::to_string(points) + more + "}";
}

class PicnicTest : public GameStage {
protected:
    void OpenPicnic(const std::string& beginning, Lang language = Lang::EN) {
        Open(beginning, language);
        ASSERT_TRUE(WaitFor([] { return bool(findSeen("BtnPicnic")); }));
        Run(1);
        Shoot("picnic_button");
        Tap("BtnPicnic");
        ASSERT_TRUE(WaitFor([] { return bool(findSeen("UiPicnicEventPopup")); }));
        Run(0.5f);
    }
    void Serve(int chara) {
        Tap("Chara" + std::to_string(chara) + "/Wish");
        Run(0.4f);
        Tap("UiPicnicEventDeliverPopup/YesButton");
        Run(0.2f);
    }
    void ServeAll() {
        for (int chara : {1, 2, 3}) Serve(chara);
    }
    void TakeRewards(const std::string& shot) {
        ASSERT_TRUE(WaitFor([] { return bool(findSeen("UiPicnicGetRewardPopup")); }));
        Run(0.4f);
        Shoot(shot);
        Tap("UiPicnicGetRewardPopup/UiButtonOk");
    }
    void AwaitNextRound() {
        ASSERT_TRUE(WaitFor([] { return !findSeen("UiPicnicEventPopup/Blocker"); }));
    }
    void ExpectServerToAgree() {
        int points = UserDataManager::GetPicnicTotalPoint(), coins = UserDataManager::GetCoin();
        OpenAgain();
        EXPECT_EQ(UserDataManager::GetPicnicTotalPoint(), points);
        EXPECT_EQ(UserDataManager::GetCoin(), coins);
    }
};

TEST_F(PicnicTest, ServingEverybodyBringsPointsAndNewWishes) {
    OpenPicnic(withGoods(100));
    Shoot("picnic");
    int points = UserDataManager::GetNextPicnicPoint();
    for (const Ref<PicnicOrder>& wish : UserDataManager::GetPicnicOrders())
        EXPECT_EQ(wish->xp,
                  ProductionItemHolder::INSTANCE->FindById(wish->itemId)->order_xp * wish->itemAmount);
    Serve(1);
    Run(2.2f);
    EXPECT_TRUE(findSeen("Chara1/Heart"));
    Shoot("picnic_served");
    Serve(2);
    Serve(3);
    ASSERT_TRUE(WaitFor([] { return !BlockLayer::IsOn(); }));
    PressBack();  // ignored while the round ends
    Run(0.5f);
    AwaitNextRound();
    EXPECT_EQ(UserDataManager::GetPicnicTotalPoint(), 100 + points);
    EXPECT_TRUE(findSeen("Chara1/Wish"));
    Shoot("picnic_next");
    ExpectServerToAgree();
}

TEST_F(PicnicTest, AFourthGuestBringsMorePoints) {
    OpenPicnic(withGoods(200, R"(, "tiles": [{"decoId": 1020300, "x": 60, "y": 60}])"));
    Shoot("picnic_four");
    ServeAll();
    Run(2);
    EXPECT_EQ(UserDataManager::GetPicnicTotalPoint(), 200);
    Serve(4);
    AwaitNextRound();
    EXPECT_EQ(UserDataManager::GetPicnicTotalPoint(), 230);
    ExpectServerToAgree();
}

TEST_F(PicnicTest, RewardsAreAnnouncedOpenedAndCounted) {
    OpenPicnic(withGoods(265));
    ServeAll();
    TakeRewards("picnic_won");
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("BoxOpenAnimation")); }));
    auto box = findSeen("BoxOpenAnimation")->get<BoxOpenAnimation>();
    ASSERT_TRUE(WaitFor([&] {
        box->OnUserTap();
        return box->btnEndItemsOk->active();
    }));
    Tap("BoxOpenAnimation/All/Ok");
    AwaitNextRound();
    EXPECT_TRUE(findSeen("Chara1/Wish"));
    ExpectServerToAgree();
}

// Two rewards at once: the story comes first, the rest after it.
TEST_F(PicnicTest, AStoryIsToldAndCanBeHeardAgain) {
    OpenPicnic(withGoods(165));
    ServeAll();
    TakeRewards("picnic_won_story");
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("UiCharaTalkPopup/BtnSkip")); }));
    Run(2);
    Shoot("picnic_story");
    Tap("UiCharaTalkPopup/BtnSkip");
    TakeRewards("picnic_won_after_story");
    AwaitNextRound();
    Run(2);
    Tap("Info/Rewards");
    Run(0.5f);
    Drag(Vec2{360, 800}, Vec2{360, 500});
    Run(1);
    Shoot("picnic_story_won");
    Tap("UiPicnicReward/Take");
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("UiCharaTalkPopup")); }));
}

TEST_F(PicnicTest, ACardRewardIsCelebrated) {
    OpenPicnic(withGoods(640));
    ServeAll();
    TakeRewards("picnic_won_card");
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("AlbumGetAnimation")); }));
    AwaitNextRound();
    EXPECT_TRUE(UserDataManager::HaveCard(6));
    ExpectServerToAgree();
}

TEST_F(PicnicTest, RewardsWithoutRoomAreReported) {
    OpenPicnic(withGoods(20, R"(, "coins": 99999800)"));
    ServeAll();
    TakeRewards("picnic_no_room");
    AwaitNextRound();
    ExpectServerToAgree();
}

TEST_F(PicnicTest, AfterTheLastRewardTheGuestsShowHearts) {
    OpenPicnic(withGoods(990));
    ServeAll();
    TakeRewards("picnic_won_last");
    AwaitNextRound();
    for (const char* each : {"Chara1/Heart", "Chara2/Heart", "Chara3/Heart", "Info/Complete"})
        EXPECT_TRUE(findSeen(each)) << each;
    Shoot("picnic_all_won");
    PressBack();
    Run(0.5f);
    EXPECT_FALSE(findSeen("UiPicnicEventPopup"));
    EXPECT_FALSE(findSeen("BtnPicnic/Badge"));
}

TEST_F(PicnicTest, ANewLevelIsCelebratedAfterTheRound) {
    OpenPicnic(withGoods(100, R"(, "xp": 604)"));  // the next level takes 605
    ServeAll();
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("LevelUpPopup")); }));
    EXPECT_FALSE(findSeen("UiPicnicEventPopup"));
    Run(1);
    Shoot("picnic_level_up");
}

TEST_F(PicnicTest, AVideoBringsAnotherWish) {
    OpenPicnic(withGoods(100));
    int before = UserDataManager::GetPicnicOrders()[0]->itemId;
    Tap("Chara1/Wish");
    Run(0.4f);
    Shoot("picnic_serve");
    Tap("UiPicnicEventDeliverPopup/ReloadByVideoButton");
    Run(0.4f);
    Shoot("picnic_other_wish");
    Tap("PicnicReloadConfirmPopup/Yes");
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("DesktopVideo/Applause")); }));
    Tap("DesktopVideo/Close");
    ASSERT_TRUE(WaitFor([&] { return UserDataManager::GetPicnicOrders()[0]->itemId != before; }));
    Run(2.5f);
    EXPECT_EQ(UserDataManager::GetPicnicItemReloadRemainingCount(), 2);
    EXPECT_FALSE(findSeen("UiPicnicEventDeliverPopup"));
    Serve(1);
    Run(2);
    EXPECT_TRUE(findSeen("Chara1/Heart"));
    OpenAgain();
}

TEST_F(PicnicTest, AnEndedPicnicSaysSoAndCloses) {
    OpenPicnic(withGoods(100));
    Serve(1);
    Serve(2);
    Pass(5 * 86400 + 60);  // the picnic is over, but takes deliveries for five more minutes
    Serve(3);
    AwaitNextRound();
    EXPECT_EQ(UserDataManager::GetPicnicTotalPoint(), 120);
    Pass(300);
    Tap("Chara1/Wish");
    Run(0.4f);
    Shoot("picnic_over");
    Tap("UiOkPopup/Ok");
    Run(0.4f);
    EXPECT_FALSE(findSeen("UiPicnicEventPopup"));
}

TEST_F(PicnicTest, ThePurchaseClosesWhenThePicnicEnds) {
    OpenPicnic(R"({"level": 12, "jewels": 300, "stories": [34], "picnic": 100})");
    int jewels = UserDataManager::GetTotalJewel(), goods = UserDataManager::GetItemTotalCount();
    Serve(1);
    Run(0.5f);
    UserDataManager::UseJewel(jewels);
    Tap("UiInsufficientObjectPurchasePopup/MakePurchase");
    Run(0.7f);
    ASSERT_EQ(popups->GetPopupCount(), 3) << "picnic, missing goods, missing jewels";
    UserDataManager::AddPayJewel(jewels);
    Pass(5 * 86400 + 400);
    Run(0.5f);
    EXPECT_FALSE(findSeen("UiInsufficientObjectPurchasePopup"));
    Tap("UiOkPopup/Ok");
    Run(0.4f);
    EXPECT_EQ(popups->GetPopupCount(), 0);
    EXPECT_EQ(UserDataManager::GetTotalJewel(), jewels);
    EXPECT_EQ(UserDataManager::GetItemTotalCount(), goods);
}

TEST_F(PicnicTest, APicnicThatEndsDuringAVideoClosesAfterIt) {
    OpenPicnic(withGoods(-1));  // the picnic ends in three hours, and the next one begins in two days
    Tap("Chara1/Wish");
    Run(0.4f);
    Tap("UiPicnicEventDeliverPopup/ReloadByVideoButton");
    Run(0.4f);
    Tap("PicnicReloadConfirmPopup/Yes");
    Pass(3 * 3600 + 400);
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("DesktopVideo/Applause")); }));
    Tap("DesktopVideo/Close");
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("UiOkPopup")); }));
    Run(0.4f);
    Tap("UiOkPopup/Ok");
    Run(0.4f);
    EXPECT_FALSE(findSeen("UiPicnicEventPopup"));
}

// The answer to the last delivery comes when the picnic is gone.
TEST_F(PicnicTest, ARoundAnsweredAfterThePicnicsEndStillPays) {
    OpenPicnic(withGoods(20));
    Serve(1);
    Serve(2);
    // Deliveries are taken for ten more seconds.
    Pass(int((UserDataManager::GetPicnicEndTime() + 290000 - CommonUtil::DeviceTime()) / 1000));
    SetFaults(R"([{"path": "api/v1/picnic-event/deliver", "delay": 500}])");
    Serve(3);
    Pass(30);
    TakeRewards("picnic_won_late");
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("UiOkPopup")); }));
    Run(0.4f);
    Tap("UiOkPopup/Ok");
    Run(0.5f);
    EXPECT_FALSE(findSeen("UiPicnicEventPopup"));
}

TEST_F(PicnicTest, TheWordsFitInEveryLanguage) {
    for (auto [language, name] : {std::pair{Lang::EN, "en"}, {Lang::JA, "ja"}, {Lang::ZH_TW, "zh_tw"}}) {
        std::string end = std::string("_") + name;
        OpenPicnic(withGoods(190), language);
        Shoot("picnic" + end);
        Tap("Info/Rewards");
        Run(0.5f);
        Shoot("picnic_rewards" + end);
        Tap("UiPicnicEventRewardsPopup/Help");
        Run(0.5f);
        Shoot("picnic_points" + end);
        PressBack();
        Run(0.5f);
        PressBack();
        Run(0.5f);
        Tap("Info/Bonus");
        Run(0.5f);
        Shoot("picnic_bonus" + end);
        PressBack();
        Run(0.5f);
        Tap("UiPicnicEventPopup/Help");
        Run(0.5f);
        Shoot("picnic_help" + end);
        Tap("UiHelpPopup/BtnOk");
        Run(0.5f);
        PressBack();
        Run(0.5f);
        EXPECT_FALSE(findSeen("UiPicnicEventPopup"));
    }
}
