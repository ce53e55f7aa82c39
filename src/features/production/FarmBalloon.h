#pragma once

#include "core/records/RewardVideosEntity.h"
#include "engine/base/Action.h"
#include "farm/panels/DecoPanel.h"

class UiProgressArea;

// A balloon over something on the farm that takes time, with the ways to hurry. It stays on the screen with
// its tail over the deco, and goes when the time is over.
class FarmBalloon : public DecoPanel {
public:
    Handle<UiProgressArea> progress;
    Handle<Object> watchVideoButton;  // may be none
    float buttonRaised = 34;          // how much the jewels make room for the video

    void SetUp(const Handle<DecoObject>& deco) override;
    void OnBtnWatchAd();
    void OnLateUpdate() override;

protected:
    Handle<DecoObject> touched;
    virtual RewardVideoType VideoType() const { return RewardVideoType::INVALID; }
    virtual void ShortenByVideo() {}
    virtual float Height() const;  // of the deco's middle over the ground, where the tail points

private:
    void ShowWaysToHurry();
    bool isOpen = false;
};
