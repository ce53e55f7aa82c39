#pragma once

#include "engine/base/Service.h"

// The popup of the items that help for a while. UserDataManager::IsBoosted knows which are at work.
struct SpecialItems {
    virtual ~SpecialItems() = default;
    virtual bool OpenPopup() { return false; }  // for a tap on the home; false if there is no popup
};
