#pragma once

#include "engine/base/Service.h"

// What the player does on the farm at the moment.
struct FarmView {
    virtual ~FarmView() = default;
    virtual bool IsShowingProfile() const { return false; }  // or another player's farm
};
