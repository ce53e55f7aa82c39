#include "GameStage.h"
#include "core/records/LocalSaveData.h"
#include "core/records/SessionData.h"
#include "core/records/StoryEntity.h"
#include "engine/robot/Eye.h"
#include "engine/scene/Scenes.h"
#include "engine/system/Device.h"
#include "features/mainscreen/AutoPopup.h"
#include "scenes/MainScene.h"

// What opens by itself after a login, and in which order.
class AfterLoginTest : public GameStage {
protected:
    ~AfterLoginTest() override { OfferNothing(); }
    static void OfferNothing() {
        for (int i = 0; i < int(AutoPopup::Max); ++i) autoPopup(AutoPopup(i)) = {};
    }
    // Begins without any popup that opens by itself, except those that the test offers afterwards.
    void Begin(const std::string& beginning) {
        Open(beginning);
        OfferNothing();
    }
    // Offers a popup that adds `name` to `asked` when its turn has come.
    void Offer(AutoPopup kind, const std::string& name, bool shows) {
        autoPopup(kind) = [this, name, shows] {
            asked += name + " ";
            return shows;
        };
    }
    void ComeBack() {  // without another login
        asked.clear();
        loadScene("MainScene");
        Run(0.2f);
        popups = PopupManager::Instance();
    }
    std::string asked;
};

TEST_F(AfterLoginTest, PopupsThatOpenByThemselvesComeOneAfterTheOther) {
    Begin(R"({"level": 5})");
    Offer(AutoPopup::WelcomePacks, "pack", false);
    Offer(AutoPopup::LoginBonus, "bonus", true);
    Offer(AutoPopup::RandomLoginBonus, "draw", false);
    ComeBack();
    EXPECT_EQ(asked, "pack bonus ");
    EXPECT_FALSE(existsActive("UiWebViewPopup"));  // news from before the player came
    Run(5);
    EXPECT_EQ(asked, "pack bonus bonus ");  // one at a time
    Run(5);
    EXPECT_EQ(asked, "pack bonus bonus draw ");  // the draw has its turn, though the bonus is still due
    Run(5);
    EXPECT_EQ(asked, "pack bonus bonus draw bonus ");

    Offer(AutoPopup::WelcomePacks, "pack", true);
    ComeBack();
    EXPECT_EQ(asked, "pack ");
}

TEST_F(AfterLoginTest, NewsComesFirst) {
    Begin("{}");
    Offer(AutoPopup::LoginBonus, "bonus", true);
    GameData::INSTANCE->sessionData->serverNoticeLastModified = 1;  // the page has changed
    ComeBack();
    EXPECT_EQ(asked, "");
    Run(1.2f);
    EXPECT_EQ(asked, "bonus ");  // the calendar opens below the news
    EXPECT_TRUE(WaitFor([] { return existsActive("UiWebViewPopup"); }));
    Run(0.5f);
    Shoot("mainscreen_news");
    PressBack();
    EXPECT_TRUE(WaitFor([] { return !existsActive("UiWebViewPopup"); }));
    Tap("farm-menu0");  // nothing blocks

    Pass(30 * 24 * 3600);
    ComeBack();  // the news has been read
    Run(1.2f);
    EXPECT_FALSE(existsActive("UiWebViewPopup"));
}

TEST_F(AfterLoginTest, TheCalendarLiesBehindTheNews) {
    Open(R"({"level": 5, "dailyBonuses": true})");
    GameData::INSTANCE->sessionData->serverNoticeLastModified = 1;
    ComeBack();
    ASSERT_TRUE(WaitFor([] { return existsActive("UiWebViewPopup"); }));
    Run(0.5f);
    PressBack();
    Run(1);
    EXPECT_TRUE(findSeen("UiLoginBonusPopup"));
}

TEST_F(AfterLoginTest, AnUnfinishedLevelStoryComesInPlaceOfOtherPopups) {
    Begin(R"({"level": 5})");
    Offer(AutoPopup::LoginBonus, "bonus", true);
    GameData::INSTANCE->storyData->stories.get(5)->completed = false;
    ComeBack();
    EXPECT_TRUE(WaitFor([] { return existsActive("UiCharaTalkPopup"); }));
    EXPECT_EQ(asked, "");
}

TEST_F(AfterLoginTest, AnInterruptedStoryOfNewLandIsToldAgain) {
    Open(R"({"level": 5, "land": [1035050, 1030050]})");  // the land with the honey tree has a story
    EXPECT_TRUE(WaitFor([] { return existsActive("UiCharaTalkPopup"); }));
}

TEST_F(AfterLoginTest, AMissingFacilityOfAReachedLevelIsGivenAgain) {
    constexpr int FRUIT_BAR = 1040200, PENGUIN = 3006000;
    Open(R"({"level": 16})");
    EXPECT_EQ(UserDataManager::GetDecoCount(PENGUIN), 1);
    KillServer();
    for (int deco : {FRUIT_BAR, PENGUIN}) SetState("decoList", "playerDecos." + std::to_string(deco), "0");
    StartServer();
    Enter();
    EXPECT_EQ(UserDataManager::GetDecoCount(FRUIT_BAR), 0);
    ComeBack();
    EXPECT_EQ(UserDataManager::GetDecoCount(FRUIT_BAR), 1);
    EXPECT_EQ(UserDataManager::GetDecoCount(PENGUIN), 0)
        << "decorations aren't given again: the player may have recycled them";
    Finish();
    Enter();  // the server has heard of it
    EXPECT_EQ(UserDataManager::GetDecoCount(FRUIT_BAR), 1);
}

TEST_F(AfterLoginTest, WhoeverWasAwayForHoursIsAskedToLogInAgainEachTime) {
    Begin("{}");
    for (int i = 0; i < 2; ++i) {
        onPause.raise(true);
        Pass(3 * 3600);
        onPause.raise(false);
        Run(0.5f);
        See("UiOkPopup");
        MainScene::GotoTitle();  // by another message, which lies above this one
        Run(0.1f);
        OpenAgain();
    }
}
