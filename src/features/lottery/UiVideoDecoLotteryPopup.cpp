#include "features/lottery/UiVideoDecoLotteryPopup.h"

#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/VideoLottery.h"
#include "core/records/RewardVideosEntity.h"
#include "engine/base/Fields.h"
#include "features/lottery/UiLotteryHistoryPopup.h"
#include "features/lottery/UiVideoDecoLotteryLineupPopup.h"
#include "ui/buttons/UiButton.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/texts/UiTextSetValueFromKey.h"

COMPONENT(UiVideoDecoLotteryPopup, Component)
FIELDS(UiVideoDecoLotteryPopup, playWatchVideoButton, notReadyWatchVideoButton, bodyText)
HANDLERS(UiVideoDecoLotteryPopup, Play, SayNotReady, OpenLineup, OpenHistory)

void UiVideoDecoLotteryPopup::OnCreated() {
    bodyText->SetSubstitution(std::to_string(VideoLottery::GetVideosPerDay()));
    RefreshButtons();
}
void UiVideoDecoLotteryPopup::OnStarted() { start(KeepRefreshing()); }
Routine UiVideoDecoLotteryPopup::KeepRefreshing() {
    for (;; co_await seconds(1)) RefreshButtons();
}

void UiVideoDecoLotteryPopup::RefreshButtons() {
    bool isReady = UserDataManager::CanWatchRewardVideo(RewardVideoType::VIDEO_LOTTERY);
    playWatchVideoButton->object.show(isReady);
    playWatchVideoButton->interactable = VideoLottery::GetVideosLeft(CommonUtil::DeviceTime()) > 0;
    notReadyWatchVideoButton->show(!isReady);
}

void UiVideoDecoLotteryPopup::Play() {
    object.get<UiPopupScript>()->Close();
    onPlay();
}
void UiVideoDecoLotteryPopup::SayNotReady() {
    PopupManager::Instance()->CreateOkPopup()->SetBodyTextFromKey("lottery_video_decos_lock_enabled_mes");
}
void UiVideoDecoLotteryPopup::OpenLineup() {
    PopupManager::Instance()->CreatePopup<UiVideoDecoLotteryLineupPopup>(true);
}
void UiVideoDecoLotteryPopup::OpenHistory() {
    UiLotteryHistoryPopup::Open(UiLotteryHistoryPopup::VIDEO_LOTTERY);
}
