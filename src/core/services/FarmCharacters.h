#pragma once

#include "engine/base/Service.h"

// Who walks on the player's farm. Nobody does while it isn't loaded.
struct FarmCharacters {
    static constexpr int HAZELMOTE = 4;
    virtual ~FarmCharacters() = default;
    virtual bool IsOnFarm(int /*charaId*/) const { return false; }
};
