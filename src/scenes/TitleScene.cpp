#include "scenes/TitleScene.h"

#include "app/BGMManager.h"
#include "app/BackHandler.h"
#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/LocalSaveData.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Preferences.h"
#include "engine/draw/Text.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Scenes.h"
#include "engine/system/Device.h"
#include "net/NetworkManager.h"
#include "scenes/SettingVersion.h"
#include "scenes/Startup.h"
#include "ui/BlockLayer.h"
#include "ui/PopupManager.h"
#include "ui/UiYesNoPopup.h"

COMPONENT(TitleScene, Component)
FIELDS(TitleScene, userIdTextArea, versionTextArea)
HANDLERS(TitleScene, OnClick, OnBackButton)

void TitleScene::OnStarted() {
    Startup::isFinishInit = false;
    auto network = NetworkManager::Instance();
    // a page of the update or the maintenance that sent the player here
    if (std::string page = network->GetRedirectLocation(); !page.empty()) openAddress(page);
    BackHandler::Instance()->ignoreBackButton = false;
    network->Reset();
    UserDataManager::ResetOtherUserFarmData();
    versionTextArea->text = "Version : " + SettingVersion::Version();
    UpdateUserId();
    BGMManager::Instance()->Play(BGM_TRACK::TITLE);
}

void TitleScene::OnUpdate() { UpdateUserId(); }

void TitleScene::UpdateUserId() {
    int userId = GameData::INSTANCE->localSaveData->userId;
    std::string text = userId > 0 ? "User ID: " + std::to_string(userId) : "";
    if (userIdTextArea->text != text) userIdTextArea->text = text;
}

void TitleScene::OnBackButton() {
    if (device().platform == "iOS") return;
    PopupManager::Instance()->CreateYesNoPopup(
        LocalizeHolder::INSTANCE->GetText("title_popup_game_end_title"),
        LocalizeHolder::INSTANCE->GetText("title_popup_game_end_mes"), [] {
            Preferences::flush();
            quit();
        });
}

void TitleScene::OnClick() { start(LoginAndLoadScene()); }

void TitleScene::Fail() {
    failed = true;
    Startup::isFinishInit = false;
    BlockLayer::Off(BLOCKLAYER_KEY_MAINSCENELOAD);
}

Routine TitleScene::LoginAndLoadScene() {
    failed = false;
    BlockLayer::Create();
    BlockLayer::On(BLOCKLAYER_KEY_MAINSCENELOAD, BlockLayer::Type::Loading);
    CommonUtil::ResetServerDeltaTime();
    UserDataManager::ResetSocialListCacheData();

    auto network = NetworkManager::Instance();
    auto onFailure = [this](int, int) { Fail(); };
    auto hasUser = [] { return !GameData::INSTANCE->localSaveData->uuid.empty(); };
    if (!hasUser()) network->CreateUser({{}, {this, onFailure}});
    co_await until([this, network, hasUser] { return failed || (!network->GetQueueCount() && hasUser()); });
    if (failed) co_return;

    network->CreateSession({{}, {this, onFailure}});
    Login();
    co_await until([this] { return failed || Startup::isFinishInit; });
    if (!failed) co_await LoadMainScene();
}

void TitleScene::Login() {
    auto onFailure = [this](int, int) { Fail(); };
    auto loggedIn = [this, onFailure] {
        NetworkManager::Instance()->AccessNoticeHead(
            {{this, [] { Startup::isFinishInit = true; }}, {this, onFailure}});
    };
    NetworkManager::Instance()->Login({{this, loggedIn}, {this, onFailure}});
}

Routine TitleScene::LoadMainScene() {
    Ref<SceneLoad> load = loadScene("MainScene", true);
    co_await until([load] { return load->progress >= 0.9f; });
    load->hold = false;
}
