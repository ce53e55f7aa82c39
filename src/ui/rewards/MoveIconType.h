#pragma once

#include "core/records/PresentType.h"

// What flies to its counter when the player receives it.
enum class MoveIconType {
    Invalid = -1,
    Coin,
    Jewel,
    Xp,
    Item,
    Deco,
    Heart,
    Card,
    Quest,
    ProfileIcon,
    Picnic,
    SubscriptionPoint,
    CharaDress,
    RecyclePoint,
    ProdEventPoint,
    Max
};

struct PresentToMoveIconType {
    static MoveIconType Convert(PresentType type);  // Invalid for what doesn't fly
};
