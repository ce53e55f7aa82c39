#include "scenes/UiRewardVideoPopup.h"

#include "app/BGMManager.h"
#include "core/services/RewardedVideos.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Log.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiRewardVideoPopup, Component)
FIELDS(UiRewardVideoPopup, objLoadingCircle, objTextMessage, objCloseButton, objTextReward, onClosePlayBgm)
HANDLERS(UiRewardVideoPopup, OnBtnClose)

std::string UiRewardVideoPopup::PlacementOf(RewardVideoType kind) {
    switch (kind) {
        case RewardVideoType::ORDER_SHORTEN: return "ShortenOrderWait";
        case RewardVideoType::CROP_SHORTEN: return "ShortenCropWait";
        case RewardVideoType::REWARD_QUEST: return "RewardVideoQuest";
        case RewardVideoType::DOCK_LOAD: return "DockLoad";
        case RewardVideoType::SECRET_FIELD_GROW_SHORTEN: return "SecretFieldGrow";
        case RewardVideoType::WAREHOUSE_EXTEND: return "WarehouseExtend";
        case RewardVideoType::PICNIC_ITEM_RELOAD: return "PicnicItemReload";
        case RewardVideoType::TREE_SHORTEN: return "ShortenTreeWait";
        case RewardVideoType::RANDOM_BONUS_ADD: return "RandomBonusAdd";
        case RewardVideoType::VIDEO_LOTTERY: return "VideoLottery";
        case RewardVideoType::PRODEVENT_SHORTEN_FUNC_ITEMS: return "ProdEventShortenFuncItems";
        case RewardVideoType::PRODEVENT_RELOAD_ALL_ORDER: return "ProdEventReloadAllOrder";
        default: return "DefaultRewardedVideo";
    }
}

void UiRewardVideoPopup::Init(RewardVideoType kind, const Action<bool>& onRewardVideoFinish) {
    placement = PlacementOf(kind);
    OnRewardVideoFinish = onRewardVideoFinish;
}

void UiRewardVideoPopup::OnCreated() {
    ShowWayOut(false);
    auto note = [](const char* event) {
        logInfo(std::string("UiRewardVideoPopup - RewardedVideoAd") + event);
    };
    auto& videos = service<RewardedVideos>();
    videos.onOpened.add({this, [note] { note("OpenedEvent"); }});
    videos.onStarted.add({this, [this, note] {
                              note("StartedEvent");
                              // Counted anew, so that the way out also comes if the end is never reported.
                              waitInitStartFrames = 0;
                          }});
    videos.onEnded.add({this, [note] { note("EndedEvent"); }});
    videos.onRewarded.add({this, [this, note](const std::string&) {
                               note("RewardedEvent");
                               rewardOk = true;
                           }});
    videos.onClosed.add({this, [this, note] {
                             note("ClosedEvent");
                             Close(!service<RewardedVideos>().MayRewardAfterClosing());
                         }});
    videos.onShowFailed.add({this, [this, note](int code) {
                                 note("ShowFailedEvent");
                                 ShowErrorPopupAndClose(code);
                             }});
}

void UiRewardVideoPopup::OnDestroyed() {
    auto& videos = service<RewardedVideos>();
    for (Event<>* each : {&videos.onOpened, &videos.onStarted, &videos.onEnded, &videos.onClosed})
        each->remove(this);
    videos.onRewarded.remove(this);
    videos.onShowFailed.remove(this);
}

void UiRewardVideoPopup::OnStarted() {
    BGMManager::Instance()->Stop();
    waitingForVideoToStart = true;
    service<RewardedVideos>().Show(placement);
}

void UiRewardVideoPopup::OnUpdate() {
    if (!waitingForVideoToStart) return;
    if (waitInitStartFrames < WAIT_FOR_COMPLETE_FRAMES)
        ++waitInitStartFrames;
    else
        ShowWayOut(true);
}

void UiRewardVideoPopup::ShowWayOut(bool on) {
    objCloseButton->show(on);
    objTextMessage->show(on);
}

void UiRewardVideoPopup::ShowErrorPopupAndClose(int code) {
    waitingForVideoToStart = false;  // no way out is needed: the error has a button of its own
    using Videos = RewardedVideos;
    const char* reason = code == Videos::ERROR_CODE_NO_ADS_TO_SHOW                  ? "no_ads"
                         : code == Videos::ERROR_CODE_INTERSTITIAL_LOAD_FAIL_SERVER ? "load_fail_server"
                         : code == Videos::ERROR_CODE_NO_CONNECTION                 ? "no_connection"
                         : code == Videos::ERROR_CODE_PACING_CAP_REACHED            ? "pacing_cap_reached"
                         : code == Videos::ERROR_CODE_DAILY_CAP_REACHED             ? "daily_cap_reached"
                                                                                    : "undefined";
    const char* next = code == Videos::ERROR_CODE_DAILY_CAP_REACHED ? "tomorrow" : "later";
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    auto popup = PopupManager::Instance()->CreateOkPopup({this, [this] { Close(true); }});
    popup->SetTitleFromKey("common_failure");
    popup->SetBodyText(texts.GetText(std::string("reward_video_error_") + reason) + "\n" +
                       texts.GetText(std::string("reward_video_try_again_") + next));
}

void UiRewardVideoPopup::OnBtnClose() { Close(true); }

void UiRewardVideoPopup::Close(bool doNotWait) {
    if (closing) return;
    closing = true;
    waitingForVideoToStart = false;
    ShowWayOut(false);
    objTextReward->show(!doNotWait && !rewardOk);
    start(Finish(doNotWait));
}

Routine UiRewardVideoPopup::Finish(bool doNotWait) {
    for (int frames = 0; !doNotWait && !rewardOk && frames < WAIT_FOR_COMPLETE_FRAMES; ++frames)
        co_await nextFrame();
    OnRewardVideoFinish(rewardOk);
    object.get<UiPopupScript>()->Close();
    BGMManager::Instance()->Play(onClosePlayBgm);
}
