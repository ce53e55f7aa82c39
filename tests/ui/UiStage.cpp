#include "UiStage.h"

#include "app/BackHandler.h"
#include "core/GameData.h"
#include "core/records/LocalSaveData.h"
#include "core/tables/MasterTables.h"
#include "engine/draw/Window.h"
#include "engine/robot/Eye.h"
#include "engine/robot/Hand.h"
#include "ui/blocker/POMUInputModule.h"

void UiStage::SetUpTestSuite() {
    OpenWindow();
    static const bool isLoaded =
        (loadTemplates(SOURCE_DIR "/tests/ui"), true);  // once for all suites of this program
    ASSERT_TRUE(isLoaded);
}
void UiStage::TearDownTestSuite() { Window::close(); }

void UiStage::SetUp() {
    Speak(Lang::EN);
    newObject("Back")->add<BackHandler>();
    POMUInputModule::Create();
    instantiate(findTemplate("UiStage"));
    popups = PopupManager::Instance();
    Engine::run(0.1f);
}
void UiStage::TearDown() {
    Engine::endScene();
    ExpectNoComplaints();
}

void UiStage::Speak(Lang lang) {
    GameData::INSTANCE = make<GameData>();
    GameData::INSTANCE->localSaveData = make<LocalSaveData>();
    GameData::INSTANCE->localSaveData->lang = lang;
    MasterTables::LoadLocal(lang);
}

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
