#pragma once

#include "app/BGM_TRACK.h"
#include "core/records/RewardVideosEntity.h"
#include "engine/base/Action.h"
#include "engine/scene/Routine.h"

// Asks the video service for a video and tells, exactly once, whether the player has earned the reward.
// It shows that something is loading, and a way out if no video begins.
class UiRewardVideoPopup : public Component {
public:
    Handle<Object> objLoadingCircle, objTextMessage, objCloseButton;
    Handle<Object> objTextReward;  // says that the game waits for a late reward
    BGM_TRACK onClosePlayBgm = BGM_TRACK::MAIN;

    void Init(RewardVideoType kind, const Action<bool>& onRewardVideoFinish);
    void OnBtnClose();
    static std::string PlacementOf(RewardVideoType kind);

    void OnCreated() override;
    void OnStarted() override;
    void OnUpdate() override;
    void OnDestroyed() override;

private:
    // Until the player is offered a way out, and again after the video for a reward that comes late.
    static constexpr int WAIT_FOR_COMPLETE_FRAMES = 300;

    void ShowWayOut(bool on);
    void ShowErrorPopupAndClose(int code);
    void Close(bool doNotWait);
    Routine Finish(bool doNotWait);

    std::string placement;
    Action<bool> OnRewardVideoFinish;
    // `waitingForVideoToStart` stays true until the video has closed or failed.
    bool rewardOk = false, closing = false, waitingForVideoToStart = false;
    int waitInitStartFrames = 0;
};
