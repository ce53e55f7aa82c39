#pragma once

#include "engine/base/Service.h"

// Tells which characters are on the player's farm: none while it isn't loaded.
struct FarmCharacters {
    static constexpr int HAZELMOTE = 4;
    virtual ~FarmCharacters() = default;
    virtual bool IsOnFarm(int /*charaId*/) const { return false; }
};
