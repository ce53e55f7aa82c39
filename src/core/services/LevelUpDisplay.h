#pragma once

#include "engine/base/Service.h"

// The level-up screen, which waits for the server's answer.
struct LevelUpDisplay {
    virtual ~LevelUpDisplay() = default;
    virtual void SetLevelUpWaiting() {}
};
