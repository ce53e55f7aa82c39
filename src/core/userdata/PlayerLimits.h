#pragma once

#include "core/records/PresentType.h"

// Whether rewards still fit. See UserDataManager.
class PlayerLimits {
public:
    static bool WillExceedUpperLimitIfReceive(PresentType type, int code, int amount);
    static int CountWithRoom(PresentType type, int code, int amount);  // how many of them still fit
};
