#include "features/lottery/VideoLotteryGroup.h"

#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/VideoLottery.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/lottery/LotteryManager.h"
#include "features/lottery/UiVideoDecoLotteryPopup.h"
#include "scenes/ServicePopups.h"
#include "ui/blocker/InputBlock.h"
#include "ui/controls/BadgeCount.h"
#include "ui/popups/PopupManager.h"
#include "ui/rewards/BoxOpenAnimation.h"
#include "ui/rewards/PresentRewards.h"

COMPONENT(VideoLotteryGroup, LotteryCounter)
FIELDS(VideoLotteryGroup, txtInfo, videoLotteryMenuIcon)
HANDLERS(VideoLotteryGroup, OpenPopup)

bool VideoLotteryGroup::InitContents() {
    ShowSkin(SpriteGroupType::VIDEO_DECO_LOTTERY, "video_deco_lottery_skin_id");
    ShowNews();
    return true;
}

void VideoLotteryGroup::ShowNews() {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    std::int64_t now = CommonUtil::DeviceTime();
    int left = VideoLottery::GetVideosLeft(now);
    txtInfo->text = left ? texts.GetText("video_lottery_can_watch", VideoLottery::GetVideosPerDay(), left)
                         : texts.GetText("video_lottery_after_watch",
                                         TimeUntil(VideoLottery::GetWatchingVideoNextTimelineMillSec(now)));
    bool hasVideos = UserDataManager::CanWatchRewardVideo(RewardVideoType::VIDEO_LOTTERY);
    videoLotteryMenuIcon->SetCount(hasVideos ? left : 0);
}

void VideoLotteryGroup::OpenPopup() {
    PopupManager::Instance()->CreatePopup<UiVideoDecoLotteryPopup>(true)->onPlay = {
        this, &VideoLotteryGroup::DrawPlayWatchVideoLottery};
}

void VideoLotteryGroup::DrawPlayWatchVideoLottery() {
    ServicePopups::CreateRewardVideoPopup(RewardVideoType::VIDEO_LOTTERY, {this, [this](bool isEarned) {
                                                                               if (isEarned) start(Receive());
                                                                           }});
}

Routine VideoLotteryGroup::Receive() {
    constexpr int VIDEO_BOX = 8;
    InputBlock block("video_lottery");
    auto answer = LotteryManager::ReceiveVideoDecos();
    co_await answer;
    if (!answer.ok()) co_return;
    co_await block.ReleaseAndWait();
    const VideoDecoLotteryHistory& reward = *answer->reward;
    PresentRewards::ShowOpenPresentAnimation(
        BoxOpenAnimation::SINGLE_LOTTERY, VIDEO_BOX,
        {make<PresentBoxItem>(reward.decoCount, reward.decoId, PresentType::DECO)}, false);
}
