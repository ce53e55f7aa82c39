#include "ScenesTest.h"

#include <filesystem>

#include "app/BackHandler.h"
#include "app/NotificationManager.h"
#include "engine/draw/AnimationSet.h"
#include "engine/draw/FontFile.h"
#include "engine/draw/Pictures.h"
#include "engine/draw/Window.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Templates.h"
#include "ui/blocker/POMUInputModule.h"

static bool openContent() {
    Pictures::open(CONTENT_DIR "/pictures");
    FontFile::openFolder(CONTENT_DIR "/fonts");
    openAnimations(SOURCE_DIR "/content/animations");
    loadAssets(SOURCE_DIR "/content/assets");
    loadTemplates(SOURCE_DIR "/content/templates/ui");
    for (const char* file : {"takeover", "trouble", "notifications", "services", "video_question"})
        loadTemplates(std::string(SOURCE_DIR "/content/templates/scenes/") + file + ".yaml");
    loadTemplates(SOURCE_DIR "/tests/scenes/stage.yaml");
    return true;
}

void openScenesContent() {
    std::filesystem::create_directories(SOURCE_DIR "/build/shots");
    Window::open("test", 720, 1280, true);
    static const bool isOpen = openContent();
    ASSERT_TRUE(isOpen);
}
void ScenesTest::SetUpTestSuite() { openScenesContent(); }
void ScenesTest::TearDownTestSuite() { Window::close(); }

void ScenesTest::SetUp() {
    newObject("Back")->add<BackHandler>();
    newObject("Notifications")->add<NotificationManager>();
    POMUInputModule::Create();
    loadScene("MainScene");
    Engine::run(0.1f);
    popups = PopupManager::Instance();
}
void ScenesTest::TearDown() { Engine::endScene(); }

void ScenesTest::Shoot(const std::string& name) {
    Window::saveShot(SOURCE_DIR "/build/shots/" + name + ".png");
}
