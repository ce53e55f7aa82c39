#include "GameStage.h"
#include "engine/robot/Eye.h"
#include "engine/touch/TextField.h"
#include "features/debug/DebugEventTalkPopup.h"
#include "features/story/EventManager.h"

class StoryLauncherTest : public GameStage {
protected:
    void Write(const std::string& number) { See("DebugEventTalkPopup/Id")->get<TextField>()->value = number; }
};

TEST_F(StoryLauncherTest, PlaysTheTutorialsStoryForPlayersWhoHaveFinishedIt) {
    Open();
    Run(0.2f);
    Tap("StoryLauncher");
    Write("1");
    Tap("DebugEventTalkPopup/Start");
    EXPECT_TRUE(WaitFor([] { return bool(findSeen("UiNarration")); }));
    EXPECT_FALSE(EventManager::Instance()->IsTutorial());
    EXPECT_TRUE(WaitFor([this] {
        Tap(Vec2{360, 200});
        return !EventManager::Instance()->DoingEvent();
    }));
}

TEST_F(StoryLauncherTest, StartsExistingStoriesAndReportsUnknownOnes) {
    Open(R"({"stories": [3]})");
    Run(0.2f);
    Tap("StoryLauncher");
    for (const char* wrong : {"", "x", "3 ", "12345", "99999999999"}) {
        Write(wrong);
        Tap("DebugEventTalkPopup/Start");
        EXPECT_EQ(shownText(*See("DebugEventTalkPopup/Error")), "そのIDのイベントが見つかりません") << wrong;
    }
    Shoot("story_launcher");
    Write("3");
    Tap("DebugEventTalkPopup/Start");
    EXPECT_TRUE(EventManager::Instance()->DoingEvent()) << "a story that was told already starts, too";
    EXPECT_TRUE(WaitFor([] { return bool(findSeen("UiCharaTalkPopup")); }));
}
