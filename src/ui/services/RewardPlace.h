#pragma once

#include "engine/base/Ref.h"
#include "engine/base/Vec2.h"
#include "ui/rewards/MoveIconType.h"

// The counter of a kind of reward that isn't always on the screen: hearts, and the points of quests, picnics
// and festivals. Each feature sets its own: `rewardPlace(MoveIconType::Heart) = make<HeartMeter>()`.
struct RewardPlace {
    virtual ~RewardPlace() = default;
    // In the world; hearts and the points of quests and festivals fly there.
    virtual Vec2 Target() const { return {}; }
    virtual void OnArrive(int /*itemId*/, int /*amount*/) {}
};
Ref<RewardPlace>& rewardPlace(MoveIconType);  // never none
