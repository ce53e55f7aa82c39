#pragma once

#include "engine/base/Service.h"
#include "engine/base/Vec2.h"
#include "ui/rewards/MoveIconType.h"

// What only some screens count: hearts, the points of quests, picnics and production events.
struct RewardPlaces {
    virtual ~RewardPlaces() = default;
    virtual Vec2 TargetOf(MoveIconType) const { return {}; }  // of hearts and quest points, in the world
    virtual void OnArrive(MoveIconType, int /*itemId*/, int /*amount*/) {}
    virtual bool IsClosing(MoveIconType) const { return false; }  // the popup that counts it
};
