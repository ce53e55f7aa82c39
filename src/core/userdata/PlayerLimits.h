#pragma once

#include "core/records/PresentType.h"

// Limits. See UserDataManager.
class PlayerLimits {
public:
    static bool WillExceedUpperLimitIfReceive(PresentType type, int code, int amount);
};
