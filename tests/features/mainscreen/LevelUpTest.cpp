#include "GameStage.h"
#include "core/PackageConfig.h"
#include "core/UserDataManager.h"
#include "core/tables/DecoHolder.h"
#include "engine/robot/Eye.h"
#include "farm/touch/FarmEvent.h"
#include "features/items/CanPay.h"
#include "features/mainscreen/LevelNews.h"
#include "features/mainscreen/LevelUpPopup.h"
#include "features/mainscreen/MainPages.h"
#include "features/story/UiCharaTalkPopup.h"
#include "ui/popups/UiPopupScript.h"

// What a new level brings, from its announcement to the next one's.
class LevelUpTest : public GameStage {
protected:
    bool Waits() const {
        auto next = popups->GetPopup<LevelUpPopup>();
        return next && next->object.shown() && !next->IsInSight();
    }
    // Waits until the new level is announced, and confirms it. The tests begin with the experience for it.
    void Reach(int level, const std::string& language = "") {
        ASSERT_TRUE(WaitFor([] { return existsActive("LevelUpPopup/UiButtonOk"); })) << "level " << level;
        Run(2);
        Shoot("level_up_" + std::to_string(level) + language);
        EXPECT_NE(shownText(*See("LevelUpPopup/AfterLevel")).find(std::to_string(level)), std::string::npos);
        EXPECT_EQ(cutText(*See("LevelUpPopup")), "");
        EXPECT_EQ(UserDataManager::GetLevel(), level - 1);
        Tap("LevelUpPopup/UiButtonOk");
        EXPECT_TRUE(WaitFor([=] { return !existsActive("LevelUpPopup/UiButtonOk"); }));
        EXPECT_EQ(UserDataManager::GetLevel(), level);
    }
};

TEST_F(LevelUpTest, ANewLevelGivesItsFieldsAndTellsItsStory) {
    Open(R"({"level": 5, "xp": 105})", Lang::ZH_TW);
    int fields = UserDataManager::GetDecoCount(Deco::ID_HATAKE);
    Reach(6, "_zh_tw");
    EXPECT_EQ(UserDataManager::GetDecoCount(Deco::ID_HATAKE), fields + 2);
    ASSERT_TRUE(WaitFor([] { return existsActive("UiCharaTalkPopup"); }));
    EXPECT_TRUE(popups->GetPopup<LevelUpPopup>());  // nothing else comes between
    while (existsActive("UiCharaTalkPopup")) {
        PressBack();
        Run(0.5f);
    }
    EXPECT_TRUE(WaitFor([this] { return !popups->GetPopupCount(); }));
}

TEST_F(LevelUpTest, TheOrderOfANewLevelIsOnTheBoardAtOnce) {
    Open(R"({"level": 5, "xp": 105, "stories": [6]})");
    Reach(6);
    EXPECT_TRUE(WaitFor([this] { return !popups->GetPopup<LevelUpPopup>(); }));
    Tap("farm-menu3");
    Run(0.5f);
    EXPECT_TRUE(existsActive("OrderButton (4)"));
    EXPECT_FALSE(existsActive("OrderButton (5)"));
}

TEST_F(LevelUpTest, ANewBuildingIsMarkedOnTheWayToIt) {
    Open(R"({"level": 6, "xp": 150})");
    Reach(7);
    EXPECT_TRUE(WaitFor([] { return existsActive("farm-menu1/Badge"); }));
    Shoot("level_up_badge");
}

TEST_F(LevelUpTest, ALevelUpWaitsUntilTheMovedDecoIsPutDown) {
    Open(R"({"level": 6, "xp": 150, "decos": {"3000200": 1},
             "tiles": [{"decoId": 1020200, "x": 57, "y": 57, "cropId": -1}]})");
    MainPages::DeployDeco(3000200);
    Run(7);
    EXPECT_TRUE(FarmEvent::Instance->CompareMode(FarmMode::DECO_MOVE));
    EXPECT_TRUE(Waits());
    EXPECT_TRUE(findSeen("KirakiraLoop")) << "ripe fruit sparkles while a deco is moved";
    PressBack();
    Reach(7);
}

TEST_F(LevelUpTest, ALevelUpComesEvenAfterAVisitToTheShop) {
    Open(R"({"level": 5, "xp": 105})");
    int fields = UserDataManager::GetDecoCount(Deco::ID_HATAKE);
    Run(4.5f);
    Tap("farm-menu2");  // the announcement waits for a pause in the taps
    ASSERT_TRUE(WaitFor([this] { return Waits(); }));
    EXPECT_FALSE(canPayJewels(1000000));
    Run(1);
    EXPECT_TRUE(Waits());
    Tap("UiInsufficientObjectPurchasePopup/GotoShop");
    Reach(6);
    EXPECT_EQ(UserDataManager::GetDecoCount(Deco::ID_HATAKE), fields + 2);
}

TEST_F(LevelUpTest, LevelsFollowEachOtherAndAReviewIsAskedForInTheEnd) {
    PackageConfig::storePage = "https://store.farm.example/farm";
    Open(R"({"level": 7, "xp": 520, "stories": [51]})", Lang::JA);
    Reach(8, "_ja");
    Reach(9, "_ja");
    EXPECT_TRUE(WaitFor([] { return existsActive("UiYesNoPopup"); }));
    EXPECT_FALSE(popups->GetPopup<LevelUpPopup>());
}

TEST_F(LevelUpTest, TheNewsOfALevelListOnlyDecosThatItOpens) {
    Open();
    LevelNews sixth(6);
    EXPECT_TRUE(sixth.crops.size() && sixth.decos.size());
    for (int grownInSecret = 3007000; grownInSecret <= 3007700; grownInSecret += 100)
        EXPECT_FALSE(sixth.decos.has(grownInSecret));
    EXPECT_FALSE(LevelNews(20).decos.size());  // all decos of this level come from lotteries
}
