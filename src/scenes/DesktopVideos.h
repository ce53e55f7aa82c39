#pragma once

#include "core/services/RewardedVideos.h"

// For devices without a video service: a short film with the characters of the farm.
struct DesktopVideos : RewardedVideos {
    bool MayRewardAfterClosing() const override { return false; }
    void Show(const std::string& placement) override;
};
