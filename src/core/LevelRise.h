#pragma once

#include "engine/base/Ref.h"

struct Level;
struct UpdatedStatus;

// The step to the player's next level, with all that it brings.
struct LevelRise {
    Ref<Level> next;  // none after the highest

    LevelRise();
    bool IsDue() const;  // the player has the experience for it
    Ref<UpdatedStatus> Do() const;
};
