#include "GameStage.h"
#include "core/CommonUtil.h"
#include "core/records/LocalSaveData.h"
#include "core/records/OrderEntity.h"
#include "core/records/ProdEventData.h"
#include "core/records/ProductionData.h"
#include "core/tables/TextFormat.h"
#include "engine/base/Json.h"
#include "engine/draw/Camera.h"
#include "engine/robot/Eye.h"
#include "engine/robot/Hand.h"
#include "engine/scene/Search.h"
#include "farm/decos/DecoObject.h"
#include "farm/grid/GridController.h"
#include "features/festival/ProdEventManager.h"
#include "features/mainscreen/AutoPopup.h"
#include "scenes/DesktopVideo.h"
#include "ui/blocker/BlockLayer.h"
#include "ui/rewards/BoxOpenAnimation.h"

// The tests begin on the fifth day of a festival, on a farm with a fruit bar.
class FestivalTest : public GameStage {
protected:
    static constexpr Cell AT_BAR{57, 57}, AT_BARN{55, 43};

    void OpenFarm(const std::string& more = "", Lang language = Lang::EN) {
        std::string bar = R"("tiles": [{"decoId": 1040200, "x": 57, "y": 57, "cropId": -1}])";
        Open(R"({"level": 12, "stories": [35], "items": {"10101": 40}, )" + bar + more + "}", language);
        // Otherwise the popups with the day's presents would open in between.
        for (AutoPopup kind : {AutoPopup::LoginBonus, AutoPopup::RandomLoginBonus}) autoPopup(kind) = nullptr;
    }
    void OpenFacility(Cell at) {
        const GridController& farm = *GridController::Instance;
        auto facility = farm.GetDecoFromGrid(at);
        ASSERT_TRUE(facility);
        farm.object.below<Camera>()->object.moveWorld(facility->object.world());
        Run(0.1f);
        Tap(screenPlace(facility->object));
        EXPECT_TRUE(WaitFor([] { return existsActive("ProductionPopup/CompleateArea"); }));
        Run(0.5f);
    }
    void CookAndCollect() {
        OpenFacility(AT_BAR);
        Drag("Product40101", "ReservationContents/Character");
        Pass(91);
        ASSERT_TRUE(WaitFor([] { return existsActive("Cell1/CompleteItem"); }));
        Tap("Cell1/CompleteItem");
        Finish();
        Tap("ProductionPopup/UiCloseButton");
        Run(0.5f);
    }
    void OpenPopup() {
        Run(0.6f);
        Tap("BtnProdEvent");
        ASSERT_TRUE(WaitFor([] { return bool(findSeen("ProdEventPopup")); }));
        Run(1);
    }
    void PassUntil(std::int64_t time) {
        Pass(int((time - CommonUtil::DeviceTime()) / 1000) + 1);
        // Read in the far future, so no news opens.
        GameData::INSTANCE->localSaveData->noticeLastAccessed = std::int64_t(1) << 42;
        OpenAgain();
    }
    static std::int64_t Now() { return CommonUtil::DeviceTime(); }
    static const ProdEventSetting& Event() { return *GameData::INSTANCE->prodEventData->prodEvent; }
    // Opens the farm of a player who takes part in the festival and has these points.
    void OpenWithPoints(int points) {
        OpenFarm();
        CookAndCollect();
        KillServer();
        SetState("prodEventData", "status.point", std::to_string(points));
        StartServer();
        OpenAgain();
    }
    void OpenBox() {
        auto box = findSeen("BoxOpenAnimation")->get<BoxOpenAnimation>();
        ASSERT_TRUE(WaitFor([&] {
            box->OnUserTap();
            return box->btnEndItemsOk->active();
        }));
        Tap("BoxOpenAnimation/All/Ok");
    }
    void WatchVideo() {
        Tap("Buttons/Yes");
        ASSERT_TRUE(WaitFor([] { return bool(findFirst<DesktopVideo>()); }));
        Run(9);
        findFirst<DesktopVideo>()->OnBtnClose();
        Run(0.3f);
        ASSERT_TRUE(WaitFor([] { return !BlockLayer::IsOn(); }));
        Run(0.3f);
    }
    void ExpectMessage(const std::string& part) {
        ASSERT_TRUE(WaitFor([] { return bool(findSeen("UiOkPopup")); }));
        EXPECT_NE(shownText(*See("UiOkPopup")).find(part), std::string::npos) << shownText(*See("UiOkPopup"));
        Run(0.3f);
        Tap("UiOkPopup/Ok");
        Run(0.5f);
    }
};

// Pictures of the festival's pages in each of its phases, for people to look at.
class FestivalLook : public FestivalTest, public testing::WithParamInterface<Lang> {
protected:
    void ShootPage(const std::string& name) {
        std::string lang = UserDataManager::GetLangString();
        for (char& letter : lang) letter = char(std::tolower(letter));
        Shoot("festival_" + name + "_" + lang);
    }
};
INSTANTIATE_TEST_SUITE_P(Languages, FestivalLook, testing::Values(Lang::EN, Lang::JA, Lang::ZH_TW));

TEST_P(FestivalLook, Gallery) {
    OpenFarm(R"(, "decos": {"4200300": 1, "4001200": 1}, "dresses": [103])", GetParam());
    for (int i = 0; i < 3; ++i) CookAndCollect();
    OpenFacility(AT_BAR);
    Vec2 juice = screenPlace(*See("Product40101"));
    Hand::moveMouse(juice);
    Run(0.1f);
    Hand::pressMouse(juice, true);
    Run(0.6f);
    ShootPage("recipe");
    Hand::pressMouse(juice, false);
    Run(0.5f);
    Tap("ProductionPopup/UiCloseButton");
    Run(0.5f);
    ShootPage("farm");
    OpenPopup();
    ShootPage("main");
    Tap("Tabs/Rewards");
    Run(0.5f);
    ShootPage("rewards");
    Tap("Tabs/Top300");
    ASSERT_TRUE(WaitFor([] { return existsActive("UiProdEventRankingUser"); }));
    Run(0.5f);
    ShootPage("top");
    Tap("Tabs/Follow");
    Run(0.5f);
    ShootPage("friends");
    ProdEventSetting event = *GameData::INSTANCE->prodEventData->prodEvent;
    PassUntil(event.endTime);
    OpenPopup();
    ShootPage("counting");
    PassUntil(event.aggregationCompletedAt);
    OpenPopup();
    ShootPage("result");
    PressBack();
    Run(0.5f);
    Tap("farm-menu4");
    Run(1);
    Drag(Vec2{360, 600}, Vec2{360, 1000});
    Run(0.5f);
    Tap("BtnProdEventHistory");
    Run(1);
    ShootPage("history");
}

TEST_F(FestivalTest, GoodsCollectedFromAKitchenBringPoints) {
    OpenFarm();
    CookAndCollect();
    int points = ProdEventManager::GetMyPoint();
    EXPECT_GE(points, 4);
    EXPECT_TRUE(ProdEventManager::HasJoinedProdEvent());
    OpenAgain();
    EXPECT_EQ(ProdEventManager::GetMyPoint(), points) << "the server counts the same";
    EXPECT_GT(ProdEventManager::GetMyRank(), 0);
}

TEST_F(FestivalTest, AllRewardsAreTakenAtOnceWithTheirStoryBoxAndCard) {
    OpenWithPoints(1500);
    EXPECT_NE(shownText(*See("BtnProdEvent/Badge")).find("8"), std::string::npos) << "eight rewards wait";
    OpenPopup();
    Tap("Tabs/Rewards");
    Run(0.5f);
    int coins = UserDataManager::GetCoin();
    Tap("UiProdEventReward/Take#1");
    ASSERT_TRUE(WaitFor([] { return existsActive("UiProdEventReward/Clear"); }));
    EXPECT_EQ(UserDataManager::GetCoin(), coins + 300);
    Run(2);

    Tap("PointWindow/ReceiveAll");
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("UiCharaTalkPopup")); }));
    Run(1);
    Tap("UiCharaTalkPopup/BtnSkip");
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("BoxOpenAnimation")); }));
    Run(1);
    OpenBox();
    ExpectMessage("You have all your rewards");
    EXPECT_FALSE(existsActive("PointWindow/ReceiveAll"));
    EXPECT_FALSE(existsActive("Tabs/Rewards/Badge"));
    EXPECT_TRUE(UserDataManager::HaveCard(7));
    EXPECT_TRUE(UserDataManager::CheckStoryHasBeenDone(81));
    Run(5);
    std::string shown = shownText(*See("MainStatus"));
    EXPECT_NE(shown.find(formatAmount(UserDataManager::GetCoin())), std::string::npos)
        << shown << UserDataManager::GetCoin();
}

TEST_F(FestivalTest, AStoryAmongTheRewardsComesBeforeTheirCards) {
    OpenFarm();
    KillServer();
    SetState("prodEventData", "prodEvent.rewards",
             R"([{"rewardNumber": 1, "presentType": 203, "presentCode": 7},
        {"rewardNumber": 2, "presentType": 401, "presentCode": 81}])");
    StartServer();
    OpenAgain();
    OpenPopup();
    Tap("Tabs/Rewards");
    Run(0.5f);
    Tap("PointWindow/ReceiveAll");
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("UiCharaTalkPopup")); }));
    Run(1);
    EXPECT_FALSE(findSeen("AlbumGetAnimation"));
    Tap("UiCharaTalkPopup/BtnSkip");
    EXPECT_TRUE(WaitFor([] { return bool(findSeen("AlbumGetAnimation")); }));
    ExpectMessage("You have all your rewards");
}

TEST_F(FestivalTest, WhatHasNoRoomStaysWithItsOwnButton) {
    OpenFarm();
    KillServer();
    SetState("prodEventData", "prodEvent.rewards",
             R"([{"rewardNumber": 1, "presentType": 102, "presentAmount": 300},
        {"rewardNumber": 2, "presentType": 101, "presentAmount": 500000}])");
    StartServer();
    OpenAgain();
    OpenPopup();
    Tap("Tabs/Rewards");
    Run(0.5f);
    Tap("PointWindow/ReceiveAll");
    ExpectMessage("as much as you could hold");
    EXPECT_FALSE(existsActive("PointWindow/ReceiveAll"));
    EXPECT_TRUE(existsActive("UiProdEventReward/Take"));
}

TEST_F(FestivalTest, AVisitThatBeganInTheRankingLeadsBackToIt) {
    OpenFarm();
    OpenPopup();
    Tap("Tabs/Top300");
    ASSERT_TRUE(WaitFor([] { return existsActive("UiProdEventRankingUser/Visit"); }));
    Run(0.5f);
    Tap("UiProdEventRankingUser/Visit#2");
    ASSERT_TRUE(WaitFor([] { return findSeen("ProfileArea") && !BlockLayer::IsOn(); }));
    Run(0.5f);
    EXPECT_FALSE(findSeen("ProdEventPopup"));
    Shoot("festival_visit");
    Tap("ProfileArea/BtnBackToPlayerFarm");
    ASSERT_TRUE(WaitFor([] { return findSeen("ProdEventPopup") && !BlockLayer::IsOn(); }));
    Run(0.3f);
    EXPECT_TRUE(existsActive("UiProdEventRankingUser"));
    PressBack();
    Run(0.5f);
    EXPECT_EQ(popups->GetPopupCount(), 0);
}

TEST_F(FestivalTest, TheOpenWindowClosesWithAMessageWhenTheFestivalEnds) {
    OpenFarm();
    OpenPopup();
    Tap("Tabs/Top300");
    ASSERT_TRUE(WaitFor([] { return existsActive("UiProdEventRankingUser") && !BlockLayer::IsOn(); }));
    Pass(int((Event().endTime - Now()) / 1000) + 1);
    Run(0.5f);
    Tap("Tabs/Follow");
    ExpectMessage("moved on");
    EXPECT_EQ(popups->GetPopupCount(), 0) << "one message, and the window is closed";
    OpenPopup();
    EXPECT_TRUE(existsActive("Tabs/Top300/DisableImage"));
    EXPECT_NE(shownText(*See("Score/Rank")).find("Counting"), std::string::npos);
}

TEST_F(FestivalTest, ThePlayerSeesTheFinalRankWithoutANewLogin) {
    OpenFarm();
    CookAndCollect();
    int before = ProdEventManager::GetMyRank();
    Pass(int((Event().aggregationCompletedAt - Now()) / 1000) + 1);
    Run(0.1f);
    Finish();  // fetches the new picnic, whose button moves the festival's
    OpenPopup();
    std::string shown = shownText(*See("Score/Rank"));
    OpenAgain();
    EXPECT_NE(ProdEventManager::GetMyRank(), before) << "the neighbours went on cooking";
    EXPECT_NE(shown.find("#" + std::to_string(ProdEventManager::GetMyRank())), std::string::npos) << shown;
}

TEST_F(FestivalTest, TheOpenWindowFollowsThePhasesOfTheFestival) {
    OpenFarm();
    CookAndCollect();
    OpenPopup();
    auto rank = [this] { return shownText(*See("Score/Rank")); };
    Pass(int((Event().endTime - Now()) / 1000) + 1);
    EXPECT_TRUE(WaitFor([&] { return rank().find("Counting") != std::string::npos; }));
    EXPECT_TRUE(existsActive("Tabs/Top300/DisableImage"));
    EXPECT_FALSE(findSeen("Term"));
    Pass(int((Event().aggregationCompletedAt - Now()) / 1000) + 1);
    EXPECT_TRUE(WaitFor([&] { return rank().find("#") != std::string::npos; })) << rank();
    EXPECT_NE(rank().find("#" + std::to_string(ProdEventManager::GetMyRank())), std::string::npos);
    Tap("Tabs/Top300");
    EXPECT_TRUE(WaitFor([] { return existsActive("UiProdEventRankingUser"); }));
}

TEST_F(FestivalTest, TheResultsAskToCollectRewardsOnlyIfThereAreSome) {
    OpenWithPoints(100);
    Pass(int((Event().aggregationCompletedAt - Now()) / 1000) + 1);
    Run(0.1f);
    Finish();  // fetches the new picnic, whose button moves the festival's
    OpenPopup();
    auto announced = [this] { return shownText(*See("EventAnnounceText")); };
    EXPECT_NE(announced().find("collect your rewards"), std::string::npos) << announced();
    EXPECT_TRUE(findSeen("Term"));
    Tap("Tabs/Rewards");
    Run(0.5f);
    Tap("PointWindow/ReceiveAll");
    ExpectMessage("You have all your rewards");
    Tap("Tabs/Main");
    Run(0.5f);
    Shoot("festival_result_collected");
    EXPECT_NE(announced().find("See you"), std::string::npos) << announced();
    EXPECT_FALSE(findSeen("Term"));
}

TEST_F(FestivalTest, RewardsCanBeTakenWhileTheResultsAreShown) {
    OpenWithPoints(100);
    Pass(int((Event().resultAnnouncementEndedAt - Now()) / 1000) - 30);
    Run(0.5f);
    OpenPopup();
    Tap("Tabs/Rewards");
    Run(0.5f);
    Tap("UiProdEventReward/Take#1");
    ASSERT_TRUE(WaitFor([] { return existsActive("UiProdEventReward/Clear"); }));
    Pass(60);
    Run(2);
    Tap("PointWindow/ReceiveAll");
    ExpectMessage("over");
    Tap("Tabs/Main");  // by now the server may have told of the next event
    ExpectMessage("over");
    EXPECT_FALSE(findSeen("BtnProdEvent"));
    EXPECT_EQ(popups->GetPopupCount(), 0);
}

// The window may have stayed open while the device was asleep.
TEST_F(FestivalTest, AWindowThatIsLeftOpenOverTheResultsSaysThatAllIsOver) {
    OpenFarm();
    OpenPopup();
    Pass(int((Event().resultAnnouncementEndedAt - Now()) / 1000) + 60);
    ExpectMessage("over");
    EXPECT_FALSE(findSeen("ProdEventPopup"));
    EXPECT_FALSE(findSeen("UiOkPopup"));
}

TEST_F(FestivalTest, AHiddenRankingStaysHiddenUntilItIsShownAgain) {
    OpenFarm();
    OpenPopup();
    Tap("Show/Switch");
    EXPECT_NE(shownText(*See("Score/Rank")).find("---"), std::string::npos);
    EXPECT_TRUE(existsActive("Tabs/Follow/DisableImage"));
    PressBack();
    Run(0.5f);
    OpenPopup();
    EXPECT_TRUE(existsActive("Tabs/Follow/DisableImage"));
    Tap("Show/Switch");
    EXPECT_FALSE(existsActive("Tabs/Follow/DisableImage"));
}

TEST_F(FestivalTest, VideosFinishProductsAndReplaceOrders) {
    OpenFarm();
    OpenFacility(AT_BAR);
    EXPECT_FALSE(findSeen("ShortenAllItemsButton"));
    Drag("Product40101", "ReservationContents/Character");
    Drag("Product40101", "ReservationContents/Character");
    Run(0.5f);
    Shoot("festival_kitchen");
    Tap("ShortenAllItemsButton");
    Run(0.5f);
    Shoot("festival_shorten");
    WatchVideo();
    ASSERT_TRUE(WaitFor([] { return existsActive("Cell2/CompleteItem"); }));
    EXPECT_FALSE(findSeen("ShortenAllItemsButton"));
    Tap("ProductionPopup/UiCloseButton");
    Run(0.5f);

    OpenFacility(AT_BARN);
    Drag("Product30101", "Animal1");
    Run(0.5f);
    Tap("ShortenAllItemsButton");
    Run(0.5f);
    WatchVideo();
    EXPECT_TRUE(WaitFor([] { return existsActive("Cell1/CompleteItem"); }));
    Tap("ProductionPopup/UiCloseButton");
    Run(0.5f);

    Tap("farm-menu3");
    Run(1);
    std::string before = toJson(UserDataManager::GetOrderDataDict());
    Shoot("festival_orders");
    Tap("ReloadAllOrdersVideoButton");
    Run(0.5f);
    Shoot("festival_reload");
    WatchVideo();
    EXPECT_TRUE(WaitFor([&] { return toJson(UserDataManager::GetOrderDataDict()) != before; }));
    Run(0.5f);
    EXPECT_EQ(ProdEventManager::GetReloadAllOrdersVideoAvailableCount(Now()), 2);
}

TEST_F(FestivalTest, TheLastDayIsAnnouncedOnce) {
    OpenFarm();
    Pass(int((Event().endTime - Now()) / 1000) - 3600);
    Run(6);
    ExpectMessage("ends soon");
    Finish();
    Run(6);
    EXPECT_FALSE(findSeen("UiOkPopup"));
    OpenAgain();
    Run(6);
    EXPECT_FALSE(findSeen("UiOkPopup"));
}
