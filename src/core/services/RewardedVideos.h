#pragma once

#include "engine/base/Service.h"

// The service that plays videos for rewards.
struct RewardedVideos {
    virtual ~RewardedVideos() = default;
    virtual bool AreRewardVideosAvailable() const { return true; }
};
