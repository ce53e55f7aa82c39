#pragma once

#include "engine/base/Service.h"

// The items that help for a while.
struct SpecialItems {
    virtual ~SpecialItems() = default;
    virtual bool IsDoublingCrops() const { return false; }
    virtual bool OpenPopup() { return false; }  // by a tap on the home; false if there is none
};
