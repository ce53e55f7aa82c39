#include "GameStage.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/LocalSaveData.h"
#include "core/records/ServerData.h"
#include "engine/robot/Eye.h"
#include "engine/robot/Hand.h"
#include "features/mainscreen/MainPages.h"

// The menu page: all that it opens closes by the back key.
class MenuPageTest : public GameStage, public testing::WithParamInterface<Lang> {
protected:
    void OpenMenu(Lang language = Lang::EN) {
        Open(R"({"level": 12})", language);
        MainPages::MenuScroll(MainPage::Menu);
        Run(0.6f);
    }
};

TEST_P(MenuPageTest, EverythingOpensAndIsLeftByTheBackKey) {
    OpenMenu(GetParam());
    std::string language = std::to_string(int(GetParam()));
    Shoot("menu_" + language);
    bool isBelow = false;
    for (const char* button : {"BtnStories", "BtnDock", "BtnSecretGarden", "BtnHelp", "BtnHint", "BtnNotice",
                               "BtnChangeLanguage", "BtnFaq", "BtnOption"}) {
        if (!isBelow && std::string(button) == "BtnHelp") {
            Drag(Vec2{360, 300}, Vec2{360, 900});
            Run(1);
            Shoot("menu_below_" + language);
            isBelow = true;
        }
        Tap(std::string("UiMenuArea/") + button);
        EXPECT_TRUE(WaitFor([this] { return popups->GetPopupCount() > 0; })) << button;
        Run(0.5f);
        Shoot("menu_" + std::string(button) + "_" + language);
        PressBack();
        EXPECT_TRUE(WaitFor([this] { return !popups->GetPopupCount(); })) << button;
        Run(0.2f);
    }
    EXPECT_EQ(MainPages::menuIndex(), MainPage::Menu);
}
INSTANTIATE_TEST_SUITE_P(Languages, MenuPageTest, testing::Values(Lang::EN, Lang::JA, Lang::ZH_TW));

class OtherGamesTest : public GameStage {
protected:
    void SeeEndOfMenu() {
        MainPages::MenuScroll(MainPage::Menu);
        Run(0.6f);
        Drag(Vec2{360, 300}, Vec2{360, 900});
        Run(1);
        See("UiMenuArea/BtnTitle");
    }
};
TEST_F(OtherGamesTest, AreOfferedWhereAListExists) {
    Open();
    SeeEndOfMenu();
    EXPECT_FALSE(findSeen("UiMenuArea/BtnRecommendedGames"));
    // Nothing answers there, so the popup will say that there are no games.
    GameData::INSTANCE->localSaveData->serverData->recommendedGameJsonUrl = "http://127.0.0.1:1/games.json";
    OpenAgain();
    SeeEndOfMenu();
    Shoot("menu_other_games");
    Tap("UiMenuArea/BtnRecommendedGames");
    EXPECT_TRUE(WaitFor([] { return bool(findSeen("UiRecommendedGamesPopup/None")); }));
}

class FarmNameTest : public GameStage {};
TEST_F(FarmNameTest, ARefusedOrBlankFarmNameLeavesTheOldOne) {
    Open();
    MainPages::MenuScroll(MainPage::Menu);
    Run(0.6f);
    std::string before = UserDataManager::GetFarmName();
    auto rename = [this](const std::string& name) {
        Tap("UiMenuArea/BtnNameChange");
        Hand::type(name);
        Hand::pressKey("Return");
        Run(1);
    };
    SetFaults(R"([{"path": "api/v1/farm/rename", "status": 400, "errorCode": 53}])");
    rename("Something rude");
    EXPECT_EQ(UserDataManager::GetFarmName(), before);
    EXPECT_EQ(shownText(*See("UiMenuArea/InputFarmName/Text")), before);
    Tap("UiOkPopup/Ok");
    Run(0.5f);
    rename("A name that is longer than a sign");
    EXPECT_EQ(UserDataManager::GetFarmName(), "A name that is longe");
    rename("\u3000 ");
    EXPECT_EQ(UserDataManager::GetFarmName(), "A name that is longe");
    rename("😀花🐮の️畑❤️");  // what the game has no letters for isn't taken
    EXPECT_EQ(UserDataManager::GetFarmName(), "花の畑");
    rename("みんなで育てたいちごと花がいっぱいの牧場");
    Shoot("menu_long_name");
}
