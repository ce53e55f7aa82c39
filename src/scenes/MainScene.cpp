#include "scenes/MainScene.h"

#include "app/BGMManager.h"
#include "app/NotificationManager.h"
#include "app/SceneObjectExtensions.h"
#include "core/GameData.h"
#include "core/PackageConfig.h"
#include "core/UserDataManager.h"
#include "core/records/AccountEntities.h"
#include "core/records/LocalSaveData.h"
#include "core/services/DeviceInfo.h"
#include "engine/base/Attempt.h"
#include "engine/base/Fields.h"
#include "engine/scene/Scenes.h"
#include "engine/system/Device.h"
#include "net/NetworkManager.h"
#include "net/services/Attribution.h"
#include "net/wire/StoryApi.h"
#include "scenes/TitleScene.h"
#include "scenes/UiWebViewPopup.h"
#include "ui/blocker/InputBlock.h"
#include "ui/blocker/POMUInputModule.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/popups/UiYesNoPopup.h"

COMPONENT(MainScene, Component)

Handle<MainScene> MainScene::INSTANCE;

void MainScene::OnCreated() {
    INSTANCE = this;
    NotificationManager::Instance()->ClearNotification();
    auto follow = [](bool isAway) { NotificationManager::Instance()->OnChangePauseStateAtMainScene(isAway); };
    onPause.add({this, follow});
    // On a desktop, the game runs on beside other windows. It counts as out of sight while it lacks the
    // focus, so that it shows its notifications.
    if (service<DeviceInfo>().OS() > Platform::iOS)
        onFocus.add({this, [follow](bool isHere) { follow(!isHere); }});
    BGMManager::Instance()->Play(BGM_TRACK::MAIN);
}

void MainScene::OnStarted() {
    BlockLayer::Off(TitleScene::BLOCKLAYER_KEY_MAINSCENELOAD);
    UserDataManager::RefreshInboxBadge();
    GameData::INSTANCE->modelChangeData->token.clear();  // the code may be for another farm, played before
}

// ---- back to the title
// Failures lead here, so anything may be broken: no exception may keep the player from the title.
void MainScene::GotoTitle() {
    bool isThere = sceneName() == "TitleScene";
    loadScene("TitleScene");
    attempt("stopping the music", &StopMusic);
    if (!isThere)
        attempt("setting the notifications", [] { NotificationManager::Instance()->SetNotification(); });
}

void MainScene::StopMusic() {
    auto music = BGMManager::Instance();
    music->Stop();
    music->ClearAttenuations();
    music->SetVolume(GameData::INSTANCE->localSaveData->vol_bgm);  // a fade may have been under way
}

// The popup takes touches even while a story blocks everything else.
void MainScene::ShowSessionTimeout() {
    static Handle<UiOkPopup> popup;
    if (popup) return;
    // A phone's own web page lies over all popups.
    if (Handle<UiPopupScript> page = PopupManager::Instance()->GetPopup<UiWebViewPopup>()) page->Close();
    popup = PopupManager::Instance()->CreateOkPopup(GotoTitle);
    popup->SetTitleFromKey("common_session_timeout_title");
    popup->SetBodyTextFromKey("common_session_timeout_mes");
    SceneObjectExtensions::SetTagRecursively(popup->object, POMUInputModule::USE_UI_TAG,
                                             POMUInputModule::USE_UI_TAG);
}

// ---- the review
void MainScene::RequestStoreReview() {
    if (PackageConfig::storePage.empty() || UserDataManager::IsReviewed()) return;
    auto popup = PopupManager::Instance()->CreateYesNoPopup({this, &MainScene::OpenReviewPage});
    popup->SetTitleFromKey("popup_review_title");
    popup->SetBodyTextFromKey("popup_review_mes");
    popup->SetButtonTextFromKey("popup_review_button_yes", "popup_review_button_no");
}

void MainScene::OpenReviewPage() { start(Review()); }

Routine MainScene::Review() {
    InputBlock block("review");
    Ref<int> answer = make<int>(0);
    NetworkManager::Instance()->ReviewCheck({}).Then({{this,
                                                       [answer] {
                                                           *answer = 1;
                                                           service<Attribution>().SendStoreReviewedEvent();
                                                       }},
                                                      {this, [answer](int, int) { *answer = -1; }}});
    co_await until([answer] { return *answer != 0; });
    if (*answer < 0) co_return;
    UserDataManager::SetReviewed();
    openAddress(PackageConfig::storePage);
}
