#pragma once

#include "features/production/FarmBalloon.h"

// The balloon over a tree whose fruit ripens.
class UiTreeProgress : public FarmBalloon {
public:
    Handle<Object> switchingButton;

    void SetUp(const Handle<DecoObject>& deco) override;
    void OnSwitchingMoveDeco();  // begins to move the tree: then its form can be chosen

protected:
    RewardVideoType VideoType() const override { return RewardVideoType::TREE_SHORTEN; }
    void ShortenByVideo() override;
};
