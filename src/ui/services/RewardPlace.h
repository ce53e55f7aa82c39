#pragma once

#include "engine/base/Ref.h"
#include "engine/base/Vec2.h"
#include "ui/rewards/MoveIconType.h"

// Where a kind of reward is counted that only some screens know: hearts, the points of quests, picnics and
// production events. Each feature sets its own: `rewardPlace(MoveIconType::Heart) = make<HeartMeter>()`.
struct RewardPlace {
    virtual ~RewardPlace() = default;
    virtual Vec2 Target() const {
        return {};
    }  // in the world; hearts and the points of quests and festivals fly there
    virtual void OnArrive(int /*itemId*/, int /*amount*/) {}
    virtual bool IsClosing() const { return false; }  // the popup that counts it
};
Ref<RewardPlace>& rewardPlace(MoveIconType);  // never none
