#pragma once

#include "features/production/FarmBalloon.h"

// Over a tree whose fruit ripens.
class UiTreeProgress : public FarmBalloon {
public:
    Handle<Object> switchingButton;

    void SetUp(const Handle<DecoObject>& deco) override;
    void OnSwitchingMoveDeco();  // takes the tree in hand, where its form can be chosen

protected:
    RewardVideoType VideoType() const override { return RewardVideoType::TREE_SHORTEN; }
    void ShortenByVideo() override;
};
