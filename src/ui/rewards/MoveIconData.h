#pragma once

#include "engine/base/Func.h"
#include "engine/base/Vec2.h"
#include "ui/rewards/MoveIconType.h"

// A reward that flies from where it came from to where it is counted.
struct MoveIconData {
    enum class MoveType { None, Production };  // what was produced rises a little first

    int itemId = 0;  // within the table of its kind
    int num = 0;     // how many; 0 shows nothing
    MoveIconType type = MoveIconType::Invalid;
    MoveType moveType = MoveType::None;
    Vec2 startPosition;         // in the world; MoveIconLayer's own copies have it in the layer's coordinates
    Vec2 targetPosition;        // in the world; only for MoveIconType::Picnic
    bool isFarmObject = false;  // it starts on the farm, which another camera shows
    float delay = 0;            // seconds before it sets out
    int sortingOrder = 0;       // 0: above the icons before it
    Func<bool()> dropCondition;  // once it answers true, the icon vanishes uncounted
};
