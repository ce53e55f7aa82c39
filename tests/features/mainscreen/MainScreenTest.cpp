#include "GameStage.h"
#include "app/BGMManager.h"
#include "app/ScreenUtil.h"
#include "core/UserDataManager.h"
#include "core/services/TutorialState.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Window.h"
#include "engine/robot/Eye.h"
#include "engine/scene/Scenes.h"
#include "farm/touch/CameraManager.h"
#include "farm/touch/FarmEvent.h"
#include "features/mainscreen/MainPages.h"
#include "net/services/ErrorPopup.h"
#include "ui/blocker/POMUInputModule.h"
#include "ui/buttons/UiButton.h"

static constexpr int FENCE = 5000100;

// The pages, and the ways between them.
class MainScreenTest : public GameStage {
protected:
    static bool FarmIsDrawn() { return CameraManager::instance->farmCamera->enabled(); }
};

TEST_F(MainScreenTest, PagesSlideAndOnlyTheOpenOneIsThere) {
    Open(R"({"level": 12})");
    const char* pages[] = {"UiShopArea", "UiItemArea", "UIFarmArea", "UiOrderArea", "UiMenuArea"};
    for (int open : {0, 4, 1, 3, 2}) {
        Tap("farm-menu" + std::to_string(open));
        Run(0.5f);
        EXPECT_EQ(MainPages::menuIndex(), MainPage(open));
        EXPECT_EQ(FarmIsDrawn(), open == 2);
        for (int i = 0; i < 5; ++i) EXPECT_EQ(existsActive(pages[i]), i == open) << pages[i];
        Shoot("mainscreen_page" + std::to_string(open));
    }
    Tap("farm-menu0");
    Run(0.5f);
    for (int i = 0; i < 4; ++i) {  // too quickly to lead on to the title
        PressBack();
        Run(0.2f);
    }
    EXPECT_EQ(MainPages::menuIndex(), MainPage::Farm);
    EXPECT_EQ(sceneName(), "MainScene");
    Run(0.5f);
    PressBack();
    Run(0.1f);
    EXPECT_EQ(sceneName(), "TitleScene");
}

// An error appears during a story, while music and stories are broken: its button still leads to the title.
TEST_F(MainScreenTest, AnErrorLeadsToTheTitleEvenIfMusicAndStoriesAreBroken) {
    struct BrokenStories : TutorialState {
        void StartAnew() override { throw Error("broken"); }
    };
    Open();
    POMUInputModule::SetUiOff(true);
    service<ErrorPopup>().Show("Oh", "Something broke.");
    Run(0.5f);
    destroyNow(BGMManager::Instance()->object);
    provided<TutorialState> = make<BrokenStories>();
    Tap("Error/Ok");
    EXPECT_TRUE(WaitFor([] { return existsActive("TitleScene"); }));
    Run(2);
    EXPECT_FALSE(findSeen("Error"));
    EXPECT_FALSE(POMUInputModule::isUiOff);
    while (TakeComplaint(" failed: ")) {}
}

TEST_F(MainScreenTest, CallersHearWhetherTheirPageArrivedOrWasReplaced) {
    Open();
    std::string heard;
    auto listener = MainPages::GetMenu(MainPage::Farm);
    Action<> arrive{listener, [&heard] { heard += "arrived "; }},
        replaced{listener, [&heard] { heard += "replaced "; }};

    EXPECT_TRUE(MainPages::MenuScroll(MainPage::Farm, arrive, replaced));  // it is open: nothing to wait for
    EXPECT_TRUE(MainPages::MenuScroll(MainPage::Shop, arrive, replaced));
    EXPECT_FALSE(MainPages::MenuScroll(MainPage::Menu, arrive, replaced));  // the slide has only just begun
    Run(0.5f);
    EXPECT_EQ(heard, "arrived ");

    heard.clear();
    MainPages::MenuScroll(MainPage::Items, arrive, replaced);
    Run(0.28f);  // it counts as open, but still slides
    EXPECT_TRUE(MainPages::MenuScroll(MainPage::Farm));
    Run(0.5f);
    EXPECT_EQ(heard, "replaced ");
    EXPECT_EQ(MainPages::menuIndex(), MainPage::Farm);
}

TEST_F(MainScreenTest, ADecoInHandKeepsThePlayerOnTheFarm) {
    Open(R"({"level": 12, "decos": {"5000100": 3}})");
    int before = UserDataManager::GetDecoCount(FENCE);
    Tap("farm-menu1");
    Run(0.5f);
    EXPECT_TRUE(MainPages::DeployDeco(FENCE));
    Run(0.5f);
    EXPECT_EQ(MainPages::menuIndex(), MainPage::Farm);
    EXPECT_TRUE(FarmEvent::Instance->CompareMode(FarmMode::DECO_MOVE));
    EXPECT_FALSE(existsActive("PageButtons"));
    EXPECT_FALSE(MainPages::MenuScroll(MainPage::Shop));
    Shoot("mainscreen_placing");

    PressBack();  // puts the deco back, and returns to its page
    Run(0.5f);
    EXPECT_EQ(MainPages::menuIndex(), MainPage::Items);
    EXPECT_TRUE(existsActive("PageButtons"));
    EXPECT_EQ(UserDataManager::GetDecoCount(FENCE), before);
}

// On a phone that covers 85 units of the game above and 65 below.
class NotchTest : public MainScreenTest {
protected:
    NotchTest() { Cover(85, 65); }
    ~NotchTest() override { Cover(0, 0); }

    static void Cover(float notch, float homeBar) {
        Window::notch = notch;
        Window::homeBar = homeBar;
        ScreenUtil::Measure();
    }
    void ExpectButtonsInSight(const std::string& where) {
        int count = 0;
        for (const Handle<UiButton>& button : See(where)->all<UiButton>()) {
            if (!button->object.active() || tapObstacle(button->object) != "") continue;
            ++count;
            Rect seen = button->object.toWorld().around(button->object.rect());
            EXPECT_LE(seen.max().y, 640 - 85) << button->object.name << " of " << where;
            EXPECT_GE(seen.min.y, -640 + 65) << button->object.name << " of " << where;
        }
        EXPECT_GT(count, 0) << where;
    }
};

TEST_F(NotchTest, HidesNoButton) {
    Open(R"({"level": 12, "cards": [1]})");
    for (int page : {0, 1, 3, 2, 4}) {
        Tap("farm-menu" + std::to_string(page));
        Run(0.5f);
        ExpectButtonsInSight("MainScreen");
        Shoot("mainscreen_notch" + std::to_string(page));
    }
    Tap("BtnAlbum");
    Run(0.5f);
    ExpectButtonsInSight("UiAlbumArea");
    Shoot("mainscreen_notch_album");
    PressBack();
    loadScene("TitleScene");
    Run(0.5f);
    ExpectButtonsInSight("Screen");
    Shoot("mainscreen_notch_title");
}
