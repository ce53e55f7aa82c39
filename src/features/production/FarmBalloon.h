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
    float buttonRaised = 34;          // how far btnTimeShorten moves up to make room for the video's button

    void SetUp(const Handle<DecoObject>& deco) override;
    void OnBtnWatchAd();
    void OnLateUpdate() override;

protected:
    Handle<DecoObject> touched;
    virtual RewardVideoType VideoType() const { return RewardVideoType::INVALID; }
    virtual void ShortenByVideo() {}
    virtual float Height() const;  // of the tail's tip above the middle of the deco's cells

private:
    void ShowWaysToHurry();
    bool isSetUp = false;
};
