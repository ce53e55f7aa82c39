#include "ServicesStage.h"

#include "ScenesTest.h"
#include "app/BGMManager.h"
#include "app/BGMTrackData.h"
#include "app/BackHandler.h"
#include "app/ScreenUtil.h"
#include "core/GameData.h"
#include "core/records/LocalSaveData.h"
#include "core/tables/MasterTables.h"
#include "engine/base/Resources.h"
#include "engine/draw/Window.h"
#include "engine/scene/Scenes.h"
#include "engine/system/Options.h"
#include "engine/system/WebRequest.h"
#include "net/NetworkManager.h"
#include "ui/blocker/BlockLayer.h"
#include "ui/blocker/POMUInputModule.h"

void ServicesStage::SetUpTestSuite() {
    options().headless = true;  // no browser opens
    openScenesContent();
    Window::paintsFrames = false;  // only shots are painted
    setResourceFolder(CONTENT_DIR);
    ScreenUtil::HEIGHT = 1280;
    ScreenUtil::SAFE_RECT = {{0, 0}, {720, 1280}};
}
void ServicesStage::TearDownTestSuite() { Window::close(); }

void ServicesStage::SetUp() {
    server.set_keep_alive_max_count(1);
    port = server.bind_to_any_port("127.0.0.1");
    listening = std::thread([this] { server.listen_after_bind(); });
    while (!server.is_running()) std::this_thread::yield();

    Speak(Lang::EN);
    newObject("Back")->add<BackHandler>();
    POMUInputModule::Create();
    newObject("Network")->add<NetworkManager>();
    newObject("Music")->add<BGMManager>()->trackData = make<BGMTrackData>();
    BlockLayer::Create();
    loadScene("MainScene");
    Engine::run(0.1f);
    popups = PopupManager::Instance();
}
void ServicesStage::TearDown() {
    server.stop();
    listening.join();
    Engine::endScene();
}

void ServicesStage::Speak(Lang lang) {
    GameData::INSTANCE = make<GameData>();
    GameData::INSTANCE->localSaveData = make<LocalSaveData>();
    GameData::INSTANCE->localSaveData->lang = lang;
    MasterTables::LoadLocal(lang);
}

void ServicesStage::Shoot(const std::string& name, Lang lang) {
    const char* const languages[] = {"en", "ja", "zh_tw"};
    Engine::run(0.4f);
    Window::saveShot(SOURCE_DIR "/build/shots/services_" + name + "_" + languages[int(lang)] + ".png");
}

void ServicesStage::Serve(const std::string& path, const std::string& content, const char* type) {
    server.Get(path, [content, type = std::string(type)](const httplib::Request&, httplib::Response& answer) {
        answer.set_content(content, type);
    });
}

void ServicesStage::RunWithAnswers() {
    WebRequest::wait(0.01f);
    Engine::runFrame(1 / 60.f);
}
