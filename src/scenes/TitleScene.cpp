#include "scenes/TitleScene.h"

#include <utility>

#include "app/AssetBundleManager.h"
#include "app/BGMManager.h"
#include "app/BackHandler.h"
#include "app/SEManager.h"
#include "app/ScreenUtil.h"
#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/SaveDataManager.h"
#include "core/UserDataManager.h"
#include "core/records/LocalSaveData.h"
#include "core/services/TutorialState.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Attempt.h"
#include "engine/base/Fields.h"
#include "engine/base/Preferences.h"
#include "engine/draw/Text.h"
#include "engine/scene/Scenes.h"
#include "engine/system/Device.h"
#include "net/NetworkManager.h"
#include "net/wire/PomuNetworkError.h"
#include "net/wire/StoryApi.h"
#include "scenes/AssetDownload.h"
#include "scenes/OfferwallPlacementManager.h"
#include "scenes/SettingVersion.h"
#include "scenes/Startup.h"
#include "scenes/UiForTroubledPopup.h"
#include "ui/blocker/BlockLayer.h"
#include "ui/blocker/LoadingOverlay.h"
#include "ui/blocker/POMUInputModule.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/popups/UiYesNoPopup.h"

COMPONENT(TitleScene, Component)
FIELDS(TitleScene, logoImage, curtain, userIdTextArea, versionTextArea, userIdTextFormatter)
HANDLERS(TitleScene, OnClick, OnBackButton, ShowForTroubledPopup)

void TitleScene::OnCreated() { logoImageBaseHeight = logoImage->rect().size.y; }

void TitleScene::OnStarted() {
    static bool comesFromLogo = true;
    curtain->show(std::exchange(comesFromLogo, false));
    Startup::isFinishInit = false;
    // The farm may have been left in the middle of anything, so these are reset.
    POMUInputModule::SetUiOff(false);
    UiPopupScript::popupCount = 0;
    BackHandler::Instance()->ignoreBackButton = false;
    AssetBundleManager::Instance().UnloadManifest();  // the server may have new bundles
    versionTextArea->text = "Version : " + SettingVersion::Version();
    // An exception in one of these steps must not keep the title from working.
    attempt("opening the server's page", &OpenRedirect);
    attempt("leaving the server", [] { NetworkManager::Instance()->Reset(); });
    attempt("leaving the tutorial", [] { service<TutorialState>().StartAnew(); });
    attempt("leaving the visited farm", &UserDataManager::ResetOtherUserFarmData);
    attempt("the title's music", [] { BGMManager::Instance()->Play(BGM_TRACK::TITLE); });
    if (std::exchange(SaveDataManager::hasLostPlayer, false)) TellOfLostPlayer();
}

// The farm is still on the server, and the popup that opens next offers the ways to get it back.
void TitleScene::TellOfLostPlayer() {
    auto popup = PopupManager::Instance()->CreateOkPopup({this, &TitleScene::ShowForTroubledPopup});
    popup->SetTitleFromKey("title_player_lost_title");
    popup->SetBodyTextFromKey("title_player_lost_mes");
}

// A page of the update or the maintenance that sent the player here.
void TitleScene::OpenRedirect() {
    if (std::string page = NetworkManager::Instance()->GetRedirectLocation(); !page.empty())
        openAddress(page);
}

void TitleScene::OnUpdate() {
    UpdateLogoImagePos();
    UpdateUserId();
}

void TitleScene::UpdateLogoImagePos() {
    const Rect& safe = ScreenUtil::SAFE_RECT;
    float covered = float(ScreenUtil::HEIGHT) - (safe.size.y + safe.min.y);
    logoImage->resize({logoImage->rect().size.x, logoImageBaseHeight + covered});
}

void TitleScene::UpdateUserId() { SetUserID(GameData::INSTANCE->localSaveData->userId); }

void TitleScene::SetUserID(int userId) {
    std::string text =
        userId > 0 ? "User ID: " + userIdTextFormatter.AddDividers(std::to_string(userId)) : "";
    if (userIdTextArea->text != text) userIdTextArea->text = text;
}

void TitleScene::OnBackButton() {
    if (device().platform == "iOS") return;
    auto popup = PopupManager::Instance()->CreateYesNoPopup(
        LocalizeHolder::INSTANCE->GetText("title_popup_game_end_title"),
        LocalizeHolder::INSTANCE->GetText("title_popup_game_end_mes"), [] {
            Preferences::flush();
            quit();
        });
    popup->SetButtonTextFromKey("title_popup_game_end_yes", "title_popup_game_end_no");
}

void TitleScene::ShowForTroubledPopup() { PopupManager::Instance()->CreatePopup<UiForTroubledPopup>(true); }

// ---- the way to the farm
void TitleScene::OnClick() {
    if (entering.running()) return;
    SEManager::Play(SE_TRACK::COMMON_OK);
    entering = start(LoginAndLoadScene(false));
}

void TitleScene::Fail(int, int) {
    failed = true;
    Startup::isFinishInit = false;
    BlockLayer::Off(BLOCKLAYER_KEY_MAINSCENELOAD);
}

Routine TitleScene::LoginAndLoadScene(bool beginsNewFarm) {
    failed = false;
    BlockLayer::Create();
    // On a new device, the title stays in sight until the question about the download is answered, so that
    // the loading picture comes only once.
    BlockLayer::On(BLOCKLAYER_KEY_MAINSCENELOAD,
                   MayBeNew() ? BlockLayer::Type::TextOverlay : BlockLayer::Type::Loading);
    CommonUtil::ResetServerDeltaTime();
    UserDataManager::ResetSocialListCacheData();

    auto network = NetworkManager::Instance();
    if (!beginsNewFarm) co_await Take(network->FindFarm());
    if (!failed && (beginsNewFarm || GameData::INSTANCE->localSaveData->uuid.empty()))
        co_await Take(network->CreateUser());
    if (!failed) co_await Take(network->CreateSession());
    if (!failed && !MayBeNew()) co_await DownloadAssets();
    if (!failed) co_await Login();
    if (!failed) co_await TellTutorialsEnd();
    if (!failed && MayBeNew() && UserDataManager::IsPastTutorial()) co_await DownloadAssets();
    if (failed) co_return;
    BlockLayer::On(BLOCKLAYER_KEY_MAINSCENELOAD, BlockLayer::Type::Loading);
    OfferwallPlacementManager::Instance()->SetupUserId();
    co_await LoadMainScene();
}

Routine TitleScene::Take(ServerReply step) {
    co_await step;
    if (step.ok()) co_return;
    Fail(step.status(), step.errorCode());
    if (step.errorCode() == PomuNetworkError::UNKNOWN_PLAYER) OfferNewFarm();
}

// The device keeps the old farm, for when it plays on the right server again.
void TitleScene::OfferNewFarm() {
    auto popup = PopupManager::Instance()->CreateYesNoPopup(
        {this, [this] { entering = start(LoginAndLoadScene(true)); }});
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    popup->SetTitleFromKey("common_farm_elsewhere_title");
    popup->SetBodyText(texts.GetText("common_farm_elsewhere_mes") + "\n" +
                       texts.GetText("title_farm_elsewhere_question"));
    popup->SetButtonTextFromKey("title_farm_elsewhere_new", "common_cancel");
}

// New players get the pictures after the tutorial. On a device that has none yet, only the login tells who
// is new.
bool TitleScene::MayBeNew() {
    return !GameData::INSTANCE->localSaveData->loadAssetBundlesOnStartup &&
           service<TutorialState>().LeadsNewPlayers();
}
Routine TitleScene::DownloadAssets() {
    co_await AssetDownload::Create()->DownloadAssetBundles(BLOCKLAYER_KEY_MAINSCENELOAD);
    if (!AssetBundleManager::AreAllAssetsLoaded()) failed = true;
}

Routine TitleScene::Login() {
    auto network = NetworkManager::Instance();
    Startup::isFinishInit = false;
    auto readNotice = [this, network] {
        notice = network->AccessNoticeHead();
        Startup::isFinishInit = true;
    };
    network->Login().Then({{this, readNotice}, {this, &TitleScene::Fail}});
    co_await until([this] { return failed || Startup::isFinishInit; });
}

// Tells the server that the tutorial is finished, if the connection was lost at its end: otherwise the player
// would have to play it again. The message says where the fruit bar of the tutorial stands.
Routine TitleScene::TellTutorialsEnd() {
    constexpr int REFUSED = 400;
    Ref<LocalSaveData> save = GameData::INSTANCE->localSaveData;
    if (!save->untoldFruitBar) co_return;
    ServerReply reply;
    if (!UserDataManager::IsPastTutorial()) {
        FinishStoryProductionReq request;
        request.fruitBar = save->untoldFruitBar;
        reply = NetworkManager::Instance()->FinishStoryProduction(request);
        co_await reply;
        if (!reply.ok()) Fail(reply.status(), reply.errorCode());
        if (failed && reply.status() != REFUSED) co_return;  // the next start reports the fruit bar again
    }
    save->untoldFruitBar = nullptr;
    SaveDataManager::SaveLocalData();
    if (reply.ok()) co_await Login();
}

// The main scene takes over once the loading overlay has caught up with it. If the notice page can't be
// reached, the game goes on.
Routine TitleScene::LoadMainScene() {
    Handle<LoadingOverlay> overlay = BlockLayer::Instance()->loadingPanel;
    overlay->Init();
    Ref<SceneLoad> load = loadScene("MainScene", true);
    // At 0.9 the scene is ready, and waits until `hold` is false.
    for (; load->progress < 0.9f; co_await nextFrame()) overlay->SetTargetProgress(load->progress);
    overlay->SetTargetProgress(1);
    co_await until([this, overlay] { return !overlay->loading() && notice.over(); });
    load->hold = false;
}
