#include "GameStage.h"
#include "app/BGMManager.h"
#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/records/SecretGardenData.h"
#include "core/records/SubscriptionData.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Window.h"
#include "engine/robot/Eye.h"
#include "engine/robot/Hand.h"
#include "farm/touch/FarmCameraController.h"
#include "farm/touch/FarmEvent.h"
#include "features/mainscreen/MainPages.h"
#include "features/mainscreen/MainStatus.h"
#include "features/purchase/UiSubscriptionPopup.h"
#include "ui/blocker/BlockLayer.h"

// The garden of a player who owns land in front of the waterfall and has seen the introduction.
class SecretGardenTest : public GameStage {
protected:
    void OpenGarden(const std::string& more = "", Lang language = Lang::EN) {
        Open(R"({"level": 12, "jewels": 100, "land": [1000045], "stories": [23, 24])" + more + "}", language);
        Run(1);
        ASSERT_TRUE(MainPages::GotoFarmOpenSecretFlowerGarden());
        ASSERT_TRUE(WaitFor([] { return bool(findSeen("UiSecretFieldPopup")); }));
        Run(1);
        jewels = UserDataManager::GetTotalJewel();
    }
    int jewels = 0;
    static Ref<SecretGarden> Bed(int index = 0) { return UserDataManager::FindSecretGardenFromIndex(index); }
    void Finish() {
        ASSERT_TRUE(WaitFor([] { return !BlockLayer::IsOn(); }));
        Run(0.1f);
    }
};

TEST_F(SecretGardenTest, TheWaterfallHidesTheGarden) {
    Open(R"({"level": 12, "flowerbeds": [{"flowerGrowthID": 101}], "stories": [23, 24]})");
    FarmEvent::Instance->camera->SetCameraPosition({45, 4});
    Run(1);
    EXPECT_FALSE(findSeen("Waterfall/Balloon"));
    Tap("Waterfall");
    Run(0.5f);
    Shoot("garden_locked");
    Tap("UiOkPopup/Ok");
    UserDataManager::SetExpansionId(1000045);
    Run(1);
    Shoot("garden_waterfall");
    Tap("Waterfall");
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("UiSecretFieldPopup")); }));
}

TEST_F(SecretGardenTest, TheGardenIsShownBeforeItsFirstStoryBegins) {
    Open(R"({"level": 12, "land": [1000045], "stories": [23]})");
    Run(1);
    ASSERT_TRUE(MainPages::GotoFarmOpenSecretFlowerGarden());
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("UiCharaTalkPopup")); }));
    EXPECT_EQ(See("UiSecretFieldPopup")->get<Canvas>()->alpha, 1);
    Run(1);
    Tap("UiCharaTalkPopup/BtnSkip");
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("UiHelpPopup")); }));
    EXPECT_EQ(BGMManager::Instance()->CurrentTrack(), BGM_TRACK::CAVE);
}

TEST_F(SecretGardenTest, TheGardenOpensAfterTheFarmsPageHasSlidIn) {
    Open(R"({"level": 12, "land": [1000045], "stories": [23, 24], "flowerbeds": [{}]})");
    Tap("farm-menu4");
    Run(1);
    ASSERT_TRUE(MainPages::GotoFarmOpenSecretFlowerGarden());
    Run(0.2f);
    EXPECT_FALSE(existsActive("UiSecretFieldPopup")) << "the garden waits until the farm's page has slid in";
    EXPECT_TRUE(WaitFor([] { return bool(findSeen("UiSecretFieldPopup")); }));
}

TEST_F(SecretGardenTest, ASeedIsCarriedInAWindowThatWasReshaped) {
    OpenGarden();
    Window::open("test", 720, 1152, true);
    Run(0.1f);
    Tap("SecretField");
    Run(0.5f);
    Drag("Seed94101", "SecretField/Ground");
    Run(0.5f);
    EXPECT_TRUE(findSeen("SelectFertiliserCostDialogPopup"));
    Window::open("test", 720, 1280, true);
}

class CareTest : public SecretGardenTest, public testing::WithParamInterface<Lang> {
protected:
    static void Shoot(const std::string& name) {
        GameStage::Shoot("garden_" + name + "_" + std::to_string(int(GetParam())));
    }
};
TEST_P(CareTest, ASeedIsCarriedToABedAndCaredFor) {
    OpenGarden("", GetParam());
    Tap("SecretField");
    Run(0.5f);
    Drag("Seed94101", "SecretField/Ground");
    Run(0.5f);
    Shoot("fertiliser");
    Tap("SelectFertiliserCostDialogPopup/UseJewel");
    Finish();
    EXPECT_TRUE(Bed()->isFertilized);
    EXPECT_EQ(Bed()->GetSecretFlowerId(), 101);
    EXPECT_EQ(UserDataManager::GetTotalJewel(), jewels - 10);
    Run(1);
    Tap("SecretField");
    Run(0.5f);
    Shoot("commands");
    Tap("Commands/Talk");
    Finish();
    Run(0.8f);
    Shoot("talked");
    Run(2);
    Tap("SecretField");
    Tap("Commands/Care");
    Run(0.5f);
    Shoot("care");
    Tap("UiYesNoPopup/Yes");
    Finish();
    Run(0.8f);
    Shoot("cared");
    EXPECT_EQ(Bed()->point, 60);
    EXPECT_EQ(Bed()->arrangeCount, 1);
}
INSTANTIATE_TEST_SUITE_P(Languages, CareTest, testing::Values(Lang::EN, Lang::JA, Lang::ZH_TW));

TEST_F(SecretGardenTest, AFlowerGrowsBeforeThePlayersEyes) {
    OpenGarden(R"(, "flowerbeds": [{"flowerGrowthID": 104, "point": 100}])");
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("StepUpCompleteAnimation")); }));
    EXPECT_FALSE(findSeen("StepUpCompleteAnimation/Name")) << "the name comes after the animation";
    Run(1);
    Shoot("garden_grows");
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("StepUpCompleteAnimation/Tap")); }));
    Tap("StepUpCompleteAnimation");
    Run(1);
    Shoot("garden_grown");
    Tap("SecretField");
    Finish();
    Run(1);
    Shoot("garden_deco");
    EXPECT_EQ(UserDataManager::GetDecoCount(3007300), 1);
    EXPECT_FALSE(Bed()->IsPlantedSomething());
}

TEST_F(SecretGardenTest, TheBookRewardsEachFormAndTheFullChapter) {
    OpenGarden(R"(, "grownFlowers": [101, 102, 103, 104, 105, 106, 107, 108, 201, 202, 204, 207])");
    Tap("Book");
    Run(0.5f);
    Shoot("book_chapters");
    EXPECT_TRUE(findSeen("Chapter2/Reward"));
    EXPECT_FALSE(findSeen("Chapter3/Reward"));
    Tap("Chapter2");
    Run(0.5f);
    Shoot("book_page");
    Tap("Form207");
    Finish();
    Run(0.5f);
    Shoot("book_reward");
    Tap("UiOkPopup/Ok");
    Run(0.5f);
    Tap("Form207");
    Run(0.5f);
    Shoot("book_form");
    PressBack();
    Run(0.5f);
    PressBack();
    Run(0.5f);
    Tap("Chapter1");
    Run(0.5f);
    Shoot("book_complete");
    Tap("CompleteReward");
    Finish();
    Run(0.5f);
    Shoot("book_complete_reward");
    Tap("UiOkPopup/Ok");
    EXPECT_FALSE(findSeen("CompleteReward"));
    PressBack();
    Run(0.5f);
    Shoot("book_chapters_later");
}

TEST_F(SecretGardenTest, TheCommandWindowOpensAndExplainsItself) {
    OpenGarden(
        R"(, "items": {"94102": 2, "94001": 3}, "flowerbeds": [{"flowerGrowthID": 203, "nextGrowthAt": 4000000000000}])",
        Lang::JA);
    Pass(130);
    Run(1.5f);
    Shoot("garden_visitor");
    Tap("SecretField");
    Tap("Commands/Observe");
    Run(1.2f);
    Shoot("garden_emotion");
    Tap("SecretField");
    Run(0.3f);
    Shoot("garden_commands_ja");
    Pass(86400);  // as if the device had slept for a day
    Run(0.1f);
    EXPECT_FALSE(findSeen("Commands")) << "commands from the day before are closed";
    Tap("SecretField");
    Run(0.3f);
    Tap("Commands/Head/Help");
    Run(0.5f);
    Shoot("garden_reload");
    PressBack();
    Run(0.5f);
    PressBack();
    EXPECT_FALSE(findSeen("Commands"));
    EXPECT_TRUE(findSeen("UiSecretFieldPopup"));
    Tap("UiSecretFieldPopup/Help");
    Run(0.5f);
    Shoot("garden_help");
}

TEST_F(SecretGardenTest, AFlowerThatIsDueGrowsWithoutAVideo) {
    OpenGarden(R"(, "flowerbeds": [{"flowerGrowthID": 104, "nextGrowthAt": )" +
               std::to_string(CommonUtil::DeviceTime() + 3600000) + "}]");
    Tap("SecretField");
    Pass(2 * 3600);
    Tap("Commands/Video");
    EXPECT_FALSE(existsActive("UiRewardVideoPopup"));
    EXPECT_TRUE(WaitFor([] { return bool(findSeen("StepUpCompleteAnimation")); }));
}

TEST_F(SecretGardenTest, AFlowerThatComesDueDuringItsVideoGrowsAndUsesNoCare) {
    OpenGarden(R"(, "flowerbeds": [{"flowerGrowthID": 104, "nextGrowthAt": )" +
               std::to_string(CommonUtil::DeviceTime() + 3600000) + "}]");
    Tap("SecretField");
    Tap("Commands/Video");
    ASSERT_TRUE(WaitFor([] { return bool(findSeen("DesktopVideo/Applause")); }));
    Pass(3600);
    Tap("DesktopVideo/Close");
    EXPECT_TRUE(WaitFor([] { return bool(findSeen("StepUpCompleteAnimation")); }));
    EXPECT_EQ(Bed()->lastActionAt, 0);
}

TEST_F(SecretGardenTest, AFlowerBloomsOnWhileThereIsNoRoomForIt) {
    OpenGarden(R"(, "flowerbeds": [{"flowerGrowthID": 108}], "decos": {"3007300": 999})");
    Tap("SecretField");
    Run(0.5f);
    Shoot("garden_no_room");
    Tap("UiOkPopup/Ok");
    Run(0.5f);
    EXPECT_TRUE(Bed()->CanBeHarvested());
    EXPECT_TRUE(findSeen("SecretField/Ready"));
}

TEST_F(SecretGardenTest, ASeedThatIsMissingCostsJewels) {
    OpenGarden(R"(, "flowerbeds": [{}])", Lang::ZH_TW);
    Tap("SecretField");
    Run(0.3f);
    Vec2 seed = screenPlace(*See("Seed94102"));
    Hand::moveMouse(seed);
    Run(0.1f);
    Hand::pressMouse(seed, true);
    Run(0.5f);
    Shoot("garden_seed_held");
    PressBack();  // closes the list while a seed is held
    Hand::pressMouse(seed, false);
    Run(0.3f);
    EXPECT_FALSE(findSeen("SeedList"));
    Tap("SecretField");
    Run(0.3f);
    Drag("Seed94102", "SecretField/Ground");
    Run(0.5f);
    Shoot("garden_seed_for_jewels");
    EXPECT_FALSE(existsActive("UiSecretFieldPopup/Help")) << "the help button would lie below the status bar";
    PressBack();
    Run(0.3f);
    EXPECT_TRUE(findSeen("UiSecretFieldPopup/Help"));
    EXPECT_FALSE(Bed()->IsPlantedSomething());
    EXPECT_LT(MainStatus::Instance->canvas->order, 1000)
        << "the status bar is only above the garden during the question";
}

class GardenSubscriptionTest : public SecretGardenTest {
protected:
    // By a flower that won't grow on before the year 2096.
    static constexpr const char* FIRST_BED_IS_TAKEN =
        R"(, "flowerbeds": [{"flowerGrowthID": 204, "nextGrowthAt": 4000000000000}])";
    void BuyBed() {
        Tap("MoreBeds");
        Run(0.8f);
        for (int page = 1; page < UiSubscriptionPopup::PAGE_COUNT; ++page) {
            Tap("UiSubscriptionPopup/BtnNext");
            Run(0.8f);
        }
        Tap("UiSubscriptionPopup/UiButtonOk");
        Run(0.5f);
        Tap("PlayTillWindow/Yes");
        ASSERT_TRUE(WaitFor([] { return bool(findSeen("SecretField#2")); }));
        Run(1);
        Shoot("garden_new_bed");
        for (int i = 0; i < 3 && findSeen("UiOkPopup/Ok"); ++i) {  // one of them tells of the day's clovers
            Tap("UiOkPopup/Ok");
            Run(1);
        }
        EXPECT_FALSE(findSeen("MoreBeds"));
    }
};

TEST_F(GardenSubscriptionTest, ASubscriptionBringsASecondBed) {
    OpenGarden(FIRST_BED_IS_TAKEN);
    Shoot("garden_more_beds");
    Tap("SecretField");
    BuyBed();
    EXPECT_FALSE(findSeen("Commands"));
    Tap("SecretField#2");
    Run(0.3f);
    Drag("Seed94101", "SecretField#2/Ground");
    Tap("SelectFertiliserCostDialogPopup/NotUse");
    Finish();
    EXPECT_TRUE(Bed(1)->IsPlantedSomething());
    Run(1);
    Tap("SecretField#1");
    Run(0.3f);
    Shoot("garden_two_beds");
}

TEST_F(GardenSubscriptionTest, TheSecondBedGoesWhenItsSubscriptionEnds) {
    OpenGarden(FIRST_BED_IS_TAKEN);
    BuyBed();
    Tap("SecretField#2");
    Run(0.3f);
    Drag("Seed94101", "SecretField#2/Ground");
    Run(0.3f);
    UserDataManager::GetPurchasedSubscription(1)->endTime = CommonUtil::DeviceTime() - 1;
    Tap("SelectFertiliserCostDialogPopup/NotUse");
    Run(0.5f);
    EXPECT_FALSE(findSeen("SecretField#2"));
    EXPECT_TRUE(findSeen("MoreBeds"));
}
