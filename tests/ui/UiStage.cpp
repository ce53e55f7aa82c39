#include "UiStage.h"

#include <filesystem>

#include "app/BackHandler.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/LocalSaveData.h"
#include "core/tables/MasterTables.h"
#include "engine/base/Log.h"
#include "engine/base/Resources.h"
#include "engine/draw/AnimationSet.h"
#include "engine/draw/FontFile.h"
#include "engine/draw/Pictures.h"
#include "engine/draw/Window.h"
#include "engine/robot/Eye.h"
#include "engine/robot/Hand.h"
#include "engine/scene/Assets.h"
#include "ui/blocker/POMUInputModule.h"

static bool openContent() {
    Pictures::open(CONTENT_DIR "/pictures");
    FontFile::openFolder(CONTENT_DIR "/fonts");
    openAnimations(SOURCE_DIR "/content/animations");
    setResourceFolder(CONTENT_DIR);
    loadAssets(SOURCE_DIR "/content/assets");
    loadTemplates(SOURCE_DIR "/content/templates");
    loadTemplates(SOURCE_DIR "/tests/ui");
    return true;
}

void UiStage::SetUpTestSuite() {
    std::filesystem::create_directories(SOURCE_DIR "/build/shots");
    Window::open("test", 720, 1280, true);
    Window::watched = false;                   // only shots are painted
    static const bool isOpen = openContent();  // for all suites
    ASSERT_TRUE(isOpen);
}
void UiStage::TearDownTestSuite() { Window::close(); }

void UiStage::SetUp() {
    static const bool isHeard = [] {
        onLog.add([](std::string text, std::string, LogLevel level) {
            if (level != LogLevel::Message) complaints.add(text);
        });
        return true;
    }();
    ASSERT_TRUE(isHeard);
    complaints.clear();
    Speak(Lang::EN);
    newObject("Back")->add<BackHandler>();
    POMUInputModule::Create();
    instantiate(findTemplate("UiStage"));
    popups = PopupManager::Instance();
    Engine::run(0.1f);
}
void UiStage::TearDown() {
    Engine::endScene();
    for (const std::string& text : complaints) ADD_FAILURE() << text;
}
bool UiStage::Complained(const std::string& part) {
    for (int i = 0; i < complaints.size(); ++i)
        if (complaints[i].find(part) != std::string::npos) return complaints.removeAt(i), true;
    return false;
}

void UiStage::Speak(Lang lang) {
    GameData::INSTANCE = make<GameData>();
    GameData::INSTANCE->localSaveData = make<LocalSaveData>();
    GameData::INSTANCE->localSaveData->lang = lang;
    MasterTables::LoadLocal(lang);
}

void UiStage::Shoot(const std::string& name) { Window::saveShot(SOURCE_DIR "/build/shots/" + name + ".png"); }

void UiStage::Press(Handle<Object> what) {
    ASSERT_EQ(tapObstacle(*what), "");
    Hand::moveMouse(screenPlace(*what));
    Hand::pressMouse(screenPlace(*what), true);
    Engine::run(0.05f);
    Hand::pressMouse(screenPlace(*what), false);
    Engine::run(0.1f);
}

void UiStage::PressBack() {
    Hand::pressKey("back");
    Engine::run(0.1f);
}
