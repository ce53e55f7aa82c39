#include "GameStage.h"

#include <fstream>

#include "app/AssetBundleManager.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/LocalSaveData.h"
#include "core/tables/MasterTables.h"
#include "engine/robot/Eye.h"
#include "engine/robot/Hand.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Scenes.h"
#include "engine/system/AtStart.h"
#include "engine/system/Options.h"
#include "ui/buttons/Weighty.h"

void GameStage::SetUpTestSuite() { OpenWindow(); }
void GameStage::TearDownTestSuite() { Window::close(); }

void GameStage::TearDown() {
    ExpectNoComplaints();
    EXPECT_EQ(Log().find("count differently"), std::string::npos) << Log();
}

// ---- entering the game
void GameStage::Open(const std::string& beginning, Lang language) {
    std::ofstream(folder + "/begin.json") << beginning;
    if (!GameData::INSTANCE->localSaveData->uuid.empty()) NewDevice();
    options().language = language == Lang::JA ? "ja" : language == Lang::ZH_TW ? "zh_tw" : "en";
    Restart();
}
void GameStage::Restart() {
    destroyNow(network->object);
    Engine::endScene();
    options().server = "127.0.0.1";
    options().port = port;
    AtStart::runAll();
    network = NetworkManager::Instance();
    MasterTables::LoadLocal(UserDataManager::GetLang());
    EnterMainScene();
}
void GameStage::OpenAgain() { EnterMainScene(); }

void GameStage::EnterMainScene() {
    Enter();
    AssetBundleManager::SetAllAssetsLoaded(true);
    loadScene("MainScene");
    Run(0.2f);
    popups = PopupManager::Instance();
}

void GameStage::Run(float seconds) {
    for (float t = 0; t < seconds; t += 1 / 60.f) {
        AwaitAnswers(1 / 60.f);
        Engine::runFrame(1 / 60.f);
    }
}

// ---- touching and seeing
Handle<Object> GameStage::See(const std::string& path) {
    Handle<Object> seen = findSeen(path);
    EXPECT_TRUE(seen) << path << " can't be seen in\n" << listTree();
    return seen;
}

void GameStage::Tap(const std::string& path) {
    Handle<Object> what = See(path);
    ASSERT_TRUE(what);
    if (what->above<Weighty>()) Run(0.8f);  // such a button ignores a tap that comes too early
    for (int i = 0; i < 60 && !tapObstacle(*what).empty(); ++i) Run(1 / 60.f);  // until nothing covers it
    ASSERT_EQ(tapObstacle(*what), "") << path;
    Tap(screenPlace(*what));
}
void GameStage::Tap(Vec2 at) { Drag(at, at, 0.05f); }

void GameStage::Drag(const std::string& from, const std::string& to, float seconds) {
    Handle<Object> start = See(from), end = See(to);
    ASSERT_TRUE(start && end);
    Drag(screenPlace(*start), screenPlace(*end), seconds);
}
void GameStage::Drag(Vec2 from, Vec2 to, float seconds) {
    Hand::moveMouse(from);
    Run(1 / 60.f);
    Hand::pressMouse(from, true);
    Run(1 / 60.f);
    for (float t = 0; t < seconds; t += 1 / 60.f) {
        Hand::moveMouse(from + (to - from) * std::min(t / seconds, 1.f));
        Run(1 / 60.f);
    }
    Hand::moveMouse(to);
    Run(1 / 60.f);
    Hand::pressMouse(to, false);
    Run(0.1f);
}

void GameStage::PressBack() {
    Hand::pressKey("back");
    Run(0.1f);
}

void GameStage::Shoot(const std::string& name) {
    Window::paintsFrames = true;
    Engine::runFrame(1 / 60.f);
    TestScreen::Shoot(name);
    EXPECT_EQ(cutText(Engine::root()), "") << "has too little room in " << name;
}
