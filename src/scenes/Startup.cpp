#include "scenes/Startup.h"

#include "app/AttributionManager.h"
#include "app/BackHandler.h"
#include "app/OfferwallUtil.h"
#include "app/ScreenUtil.h"
#include "app/services/MainSceneCalls.h"
#include "core/GameData.h"
#include "core/RoutineRunner.h"
#include "core/SaveDataManager.h"
#include "core/UserDataManager.h"
#include "core/records/LocalSaveData.h"
#include "core/records/ServerData.h"
#include "core/services/DeviceInfo.h"
#include "core/services/FatalErrors.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/MasterTables.h"
#include "engine/base/Frame.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Window.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Templates.h"
#include "engine/system/AtStart.h"
#include "engine/system/Device.h"
#include "engine/system/Options.h"
#include "net/NetworkManager.h"
#include "net/services/ErrorPopup.h"
#include "net/services/MainScreen.h"
#include "net/services/StartUp.h"
#include "scenes/DesktopOfferwall.h"
#include "scenes/DesktopVideos.h"
#include "scenes/MainScene.h"
#include "scenes/SettingVersion.h"
#include "ui/texts/ColorVar.h"

static const AtStart startup(&Startup::Init);

bool Startup::isFinishInit;

namespace {

// What lower folders ask about the login.
struct TitleLogin : StartUp {
    bool IsFinishInit() const override { return Startup::isFinishInit; }
    void SetOfferwallUserLevel(int level) override { OfferwallUtil::SetUserLevel(level); }
};

struct OwnDevice : DeviceInfo {
    Platform OS() const override {
        const std::string& name = device().platform;
        if (name == "Android") return Platform::Android;
        if (name == "iOS") return Platform::iOS;
        if (name == "Windows") return Platform::Windows;
        return name == "macOS" ? Platform::Mac : Platform::Linux;
    }
    std::string Model() const override { return device().model; }
    std::string Language() const override {
        return device().language == "zh_tw" ? "zh-TW" : device().language;
    }
    std::string AppVersion() const override { return SettingVersion::Version(); }
};

struct OpenMainScreen : MainScreen {
    bool Exists() const override { return bool(MainScene::INSTANCE); }
};

struct ControlledMainScene : MainSceneCalls {
    void GotoTitle() override { MainScene::GotoTitle(); }
    void ShowSessionTimeout() override { MainScene::ShowSessionTimeout(); }
    void SetLastClickButton(Handle<Object> button) override {
        if (MainScene::INSTANCE) MainScene::INSTANCE->lastClickButton = button;
    }
};

// After an unexpected exception the player's state may be wrong, so the player logs in again.
struct StartAgain : FatalErrors {
    void OnFatalError(const std::string&) override {
        const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
        if (!service<ErrorPopup>().IsShown())
            service<ErrorPopup>().Show(texts.GetText("common_failure"), texts.GetText("fatal_error_mes"));
    }
};

// `--server HOST:PORT` plays on a server of one's own.
void chooseServer(ServerData& server) {
    if (options().server.empty()) return;
    server.hostServerType = HostServerType::LOCAL;
    server.protocol = Protocol::http;
    server.recommendedGameJsonUrl.clear();  // such a server has no list of games
    server.localHostName = options().server;
    server.localPort = options().port ? options().port : PackageConfig::HOST_PORT_LOCAL;
}

Lang langNamed(const std::string& name) {
    return name == "ja" ? Lang::JA : name == "zh_tw" ? Lang::ZH_TW : Lang::EN;
}

}  // namespace

void Startup::Init() {
    SettingVersion::LoadAsset();
    Window::surround = findAsset<ColorVar>("besideGame")->value;
    Window::surroundStripes = findAsset<ColorVar>("besideGameStripes")->value;
    ProvideServices();
    LoadPlayer();
    CreateManagers();
    RoutineRunner::StartStaticRoutine(InitScreenSize());
}

void Startup::ProvideServices() {
    provided<DeviceInfo> = make<OwnDevice>();
    provided<StartUp> = make<TitleLogin>();
    provided<MainScreen> = make<OpenMainScreen>();
    provided<MainSceneCalls> = make<ControlledMainScene>();
    provided<FatalErrors> = make<StartAgain>();
    provided<Attribution> = make<AttributionManager>();
    provided<RewardedVideos> = make<DesktopVideos>();
    provided<Offerwall> = make<DesktopOfferwall>();
}

void Startup::LoadPlayer() {
    SaveDataManager::Load();
    LocalSaveData& save = *GameData::INSTANCE->localSaveData;
    chooseServer(*save.serverData);
    if (!options().language.empty()) UserDataManager::SetLang(langNamed(options().language));
    MasterTables::LoadLocal(UserDataManager::GetLang());
}

void Startup::CreateManagers() {
    for (const char* manager :
         {"GameDataHolder", "DesktopNotifications", "NetworkManager", "NotificationManager", "BGMManager",
          "SEManager", "OfferwallPlacementManager", "OfferwallReceiver", "ProcessDeepLinkManager"})
        instantiate(findTemplate(manager));
    newObject("BackHandler")->add<BackHandler>();
}

Routine InitScreenSize() {
    // Some devices settle the screen's size a few frames after the launch: waits for that change, for
    // SETTLING_FRAMES at most.
    constexpr int SETTLING_FRAMES = 14;
    Vec2 first = screenSize();
    while (frame.count <= SETTLING_FRAMES && screenSize() == first) co_await nextFrame();
    while (true) {  // a window may get another shape at any time
        Vec2 size = screenSize();
        ScreenUtil::Measure();
        co_await until([size] { return screenSize() != size; });
    }
}
