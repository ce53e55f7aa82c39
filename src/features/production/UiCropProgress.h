#pragma once

#include "features/production/FarmBalloon.h"

// The balloon over a field in which something grows.
class UiCropProgress : public FarmBalloon {
public:
    void SetUp(const Handle<DecoObject>& deco) override;

protected:
    RewardVideoType VideoType() const override { return RewardVideoType::CROP_SHORTEN; }
    void ShortenByVideo() override;
};
