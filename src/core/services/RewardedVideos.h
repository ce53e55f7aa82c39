#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/base/Service.h"

// The service that plays videos for rewards. A video that is watched to its end is opened, started, ended,
// rewarded and closed; one that is left early is closed without a reward.
struct RewardedVideos {
    static constexpr int ERROR_CODE_UNAVAILABLE = -1;
    static constexpr int ERROR_CODE_NO_ADS_TO_SHOW = 509;
    static constexpr int ERROR_CODE_INTERSTITIAL_LOAD_FAIL_SERVER = 510;
    static constexpr int ERROR_CODE_NO_CONNECTION = 520;
    static constexpr int ERROR_CODE_PACING_CAP_REACHED = 524;
    static constexpr int ERROR_CODE_DAILY_CAP_REACHED = 526;

    virtual ~RewardedVideos() = default;
    virtual bool AreRewardVideosAvailable() const { return true; }
    virtual bool MayRewardAfterClosing() const { return true; }  // some services send the reward late
    virtual void Show(const std::string& /*placement*/) { onShowFailed.raise(ERROR_CODE_UNAVAILABLE); }

    Event<> onOpened, onStarted, onEnded, onClosed;
    Event<std::string> onRewarded;  // with the placement
    Event<int> onShowFailed;        // with one of the codes above, or another one
};
