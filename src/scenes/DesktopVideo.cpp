#include "scenes/DesktopVideo.h"

#include <cmath>

#include "core/services/RewardedVideos.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/draw/Text.h"
#include "engine/scene/Tween.h"
#include "ui/controls/UiGauge.h"
#include "ui/popups/UiPopupOpening.h"

COMPONENT(DesktopVideo, Component)
FIELDS(DesktopVideo, length, gauge, message, walkers, applause)
HANDLERS(DesktopVideo, OnBtnClose)

Routine DesktopVideo::Play(std::string placement) {
    auto& videos = service<RewardedVideos>();
    videos.onOpened.raise();
    videos.onStarted.raise();
    Vec2 from = walkers->position;
    tween().to(walkers, &Object::position, Vec2{-from.x, from.y}, length).ease(Ease::Linear);
    co_await ShowProgress();
    message->text = LocalizeHolder::INSTANCE->GetText("video_rewarded");
    applause->show();
    videos.onEnded.raise();
    videos.onRewarded.raise(placement);
}

Routine DesktopVideo::ShowProgress() {
    for (float shown = 0; shown < length; shown += frame.seconds) {
        gauge->SetValue(shown / length);
        message->text = LocalizeHolder::INSTANCE->GetText("video_reward_in", int(std::ceil(length - shown)));
        co_await nextFrame();
    }
    gauge->SetValue(1);
}

void DesktopVideo::OnBtnClose() {
    playing.stop();
    UiPopupOpening::Close(object);
    service<RewardedVideos>().onClosed.raise();
}
