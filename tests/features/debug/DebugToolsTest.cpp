#include <SDL.h>

#include <chrono>

#include "GameStage.h"
#include "app/BGMManager.h"
#include "core/CommonUtil.h"
#include "core/SaveDataManager.h"
#include "core/UserDataManager.h"
#include "core/records/LocalSaveData.h"
#include "core/records/SessionData.h"
#include "core/services/RewardedVideos.h"
#include "engine/base/Log.h"
#include "engine/draw/Camera.h"
#include "engine/robot/Eye.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Search.h"
#include "engine/touch/PlatformEvents.h"
#include "engine/touch/TextField.h"
#include "features/debug/ProcessTimer.h"
#include "features/debug/TouchManager.h"
#include "features/dresses/CharaDressDataManager.h"
#include "ui/blocker/BlockLayer.h"

class DebugToolsTest : public GameStage {
protected:
    void OpenScene(const std::string& name) {
        loadScene(name);
        Run(1);
    }
    void Write(const std::string& field, const std::string& text) {
        See(field)->get<TextField>()->value = text;
    }
};

TEST_F(DebugToolsTest, EachKindOfServerHasItsAccountAndTheChoiceIsStored) {
    Open();
    OpenScene("TitleScene");
    LocalSaveData& save = *GameData::INSTANCE->localSaveData;
    int own = save.userId;
    auto choose = [this](const std::string& server) {
        Tap("Trouble");
        Run(0.5f);
        Tap("UiForTroubledPopup/Server");
        Run(0.5f);
        Tap("UiPopupSetupServer/" + server);
    };
    choose("Develop/Choice");
    Write("UiPopupSetupServer/Develop/Host", "farm.test");
    Write("UiPopupSetupServer/Develop/Port", "-8080");
    Write("UiPopupSetupServer/Local/Port", "80 80");
    Write("UiPopupSetupServer/Delays/Request", "3s");
    Write("UiPopupSetupServer/Delays/Response", "2");
    Shoot("debug_server");
    Tap("UiPopupSetupServer/Set");
    Run(0.5f);
    SaveDataManager::LoadLocalData();
    LocalSaveData& stored = *GameData::INSTANCE->localSaveData;
    EXPECT_EQ(stored.serverData->GetBaseURL(), "http://farm.test:8080/");
    EXPECT_EQ(stored.serverData->localPort, port);
    EXPECT_EQ(stored.userId, 0);
    EXPECT_EQ(network->requestDelaySeconds, 0);
    EXPECT_EQ(network->responseDelaySeconds, 2);

    PressBack();
    Run(0.5f);
    choose("Local/Choice");
    Tap("UiPopupSetupServer/Set");
    EXPECT_EQ(GameData::INSTANCE->localSaveData->userId, own);
}

TEST_F(DebugToolsTest, TheMenuHoldsFarmActionsAndMovesTheClock) {
    Open();
    Tap("farm-menu4");
    Run(1);
    Drag(Vec2{360, 300}, Vec2{360, 1200}, 0.2f);
    Run(1);
    Drag(Vec2{360, 300}, Vec2{360, 1200}, 0.2f);
    Run(1);
    Tap("DebugGroup/HoldActions/Switch");
    EXPECT_TRUE(network->holdsFarmActions);
    Tap("DebugGroup/HoldActions/Switch");
    EXPECT_FALSE(network->holdsFarmActions);
    Tap("DebugGroup/FrameRate/Switch");
    Run(1.2f);
    EXPECT_NE(shownText(*See("DebugLayer/FrameRate")).find("fps"), std::string::npos);
    auto before = CommonUtil::DeviceTime();
    Tap("DebugGroup/Clock");
    EXPECT_GE(CommonUtil::DeviceTime() - before, 5000);
    constexpr int RAINCOAT = 102;
    Tap("DebugGroup/Dresses");
    CharaDressDataManager::Wear(RAINCOAT);
    Run(1);
    EXPECT_TRUE(UserDataManager::IsBeingWornCharaDress(RAINCOAT));
    EXPECT_FALSE(BlockLayer::IsOn()) << "the player can go on after the server has refused an outfit";
    Tap("DebugGroup/Store");
    Run(0.5f);
    Shoot("debug_menu");
    Run(3);
}

// The key Z switches videos off, but not while a text is being written.
TEST_F(DebugToolsTest, DebugKeysDoNothingWhileATextIsWritten) {
    Open();
    auto pressZ = [this] {
        SDL_Event event{};
        event.type = SDL_KEYDOWN;
        event.key.keysym.sym = SDLK_z;
        PlatformEvents::add(event);
        Run(0.1f);
    };
    Tap("StoryLauncher");
    Run(0.5f);
    Tap("DebugEventTalkPopup/Id");
    pressZ();
    EXPECT_TRUE(service<RewardedVideos>().AreRewardVideosAvailable());
    Tap("DebugEventTalkPopup/CharaTalk");
    pressZ();
    EXPECT_FALSE(service<RewardedVideos>().AreRewardVideosAvailable());
    pressZ();
    EXPECT_TRUE(service<RewardedVideos>().AreRewardVideosAvailable());
}

TEST_F(DebugToolsTest, TheScenesForRequestsLogInWithoutTheTitle) {
    Open();
    std::string said;
    auto listener = newObject("Listener");
    keepAcrossScenes(*listener);
    onLog.add({listener, [&said](std::string text, std::string, LogLevel) { said += text + "\n"; }});
    OpenScene("Login");
    EXPECT_TRUE(WaitFor([&said] { return said.find("daily-shops/show answered 200") != said.npos; })) << said;
    EXPECT_EQ(said.find(GameData::INSTANCE->sessionData->sessionId), said.npos);
    OpenScene("CreateUser");
    EXPECT_NE(said.find("users/create answered 200"), said.npos) << said;
    destroyNow(listener);
}

TEST_F(DebugToolsTest, EveryTestSceneRuns) {
    Open();
    for (const char* scene :
         {"SoundTest", "TouchTest", "CrowdTest", "MeshTest", "ListTest", "CullingTest", "TimeTest"}) {
        OpenScene(scene);
        Shoot(std::string("debug_") + scene);
    }
}

TEST_F(DebugToolsTest, SoundsPlayQuietlyAndThePlayersVolumeStays) {
    Open();
    float volume = BGMManager::Instance()->GetVolume();
    OpenScene("SoundTest");
    Tap("Buttons/Sounds");
    Tap("Buttons/Sounds");
    EXPECT_EQ(shownText(*See("Buttons/Sounds/Number")), "2");
    Tap("Buttons/FirstSound");
    EXPECT_EQ(shownText(*See("Buttons/Sounds/Number")), "1");
    Tap("Buttons/Talk");
    EXPECT_EQ(BGMManager::Instance()->CurrentTrack(), BGM_TRACK::TALK);
    Tap("Buttons/PlainSound");
    Tap("Buttons/PlainTune");
    EXPECT_FALSE(BGMManager::Instance()->IsPlaying());
    Tap("Buttons/FadeOut");
    EXPECT_EQ(BGMManager::Instance()->GetVolume(), volume);
}

TEST_F(DebugToolsTest, TwoFingersZoomAndALiftedOneIsGoneAfterAFrame) {
    Open();
    OpenScene("TouchTest");
    auto finger = [](unsigned kind, int id, float x) {
        SDL_Event event{};
        event.type = kind;
        event.tfinger.fingerId = 100 + id;
        event.tfinger.x = x;
        event.tfinger.y = 0.5f;
        PlatformEvents::add(event);
    };
    auto touches = TouchManager::Instance();
    float before = findFirst<Camera>()->halfHeight;
    finger(SDL_FINGERDOWN, 0, 0.4f);
    finger(SDL_FINGERDOWN, 1, 0.6f);
    Run(0.01f);
    EXPECT_EQ(touches->GetTouchCount(), 2);
    EXPECT_EQ(touches->GetTouch(1).phase, TouchManager::TouchPhase::BEGAN);
    finger(SDL_FINGERMOTION, 1, 0.6f + 100 / 720.f);
    Run(0.01f);
    EXPECT_NEAR(findFirst<Camera>()->halfHeight, before - 100, 1);
    finger(SDL_FINGERUP, 0, 0.4f);
    Run(0.01f);
    EXPECT_EQ(touches->GetTouch().phase, TouchManager::TouchPhase::ENDED);
    Run(0.01f);
    EXPECT_FALSE(touches->GetTouch().isHeld());
    EXPECT_EQ(touches->GetTouchCount(), 1);
    float place = findFirst<Camera>()->object.position.x;
    finger(SDL_FINGERMOTION, 1, 0.6f);
    Run(0.01f);
    EXPECT_GT(findFirst<Camera>()->object.position.x, place) << "the remaining finger moves the camera";
    finger(SDL_FINGERUP, 1, 0.6f);
    Run(0.1f);
}

TEST(ProcessTimer, MeasuresEachRun) {
    int runs = 0;
    float sum = ProcessTimer::MeasureAction(
        [&runs] {
            ++runs;
            SDL_Delay(2);
        },
        3, false);
    EXPECT_EQ(runs, 3);
    EXPECT_GE(sum, 0.006f);
    auto start = std::chrono::steady_clock::now();
    float average = ProcessTimer::MeasureAction([] { SDL_Delay(2); }, 3, true);
    std::chrono::duration<float> whole = std::chrono::steady_clock::now() - start;
    EXPECT_GE(average, 0.002f);
    EXPECT_LT(average * 2, whole.count());
    EXPECT_EQ(ProcessTimer::MeasureAction([&runs] { ++runs; }, 0, true), 0);
    EXPECT_EQ(runs, 3);
    EXPECT_FALSE(ProcessTimer::IsRunning());
}
