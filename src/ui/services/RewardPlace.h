#pragma once

#include "engine/base/Ref.h"
#include "engine/base/Vec2.h"
#include "ui/rewards/MoveIconType.h"

// Where a kind of reward is counted that only some screens know: hearts, the points of quests, picnics and
// production events. Each feature sets its own: `rewardPlace(MoveIconType::Heart) = make<HeartMeter>()`.
struct RewardPlace {
    virtual ~RewardPlace() = default;
    // In the world; hearts and the points of quests and festivals fly there.
    virtual Vec2 Target() const { return {}; }
    virtual void OnArrive(int /*itemId*/, int /*amount*/) {}
};
Ref<RewardPlace>& rewardPlace(MoveIconType);  // never none
