#pragma once

#include "engine/base/Service.h"

// The players of sound. UserDataManager stores how loud they are.
struct SoundVolume {
    virtual ~SoundVolume() = default;
    virtual void ApplySE(float /*volume*/) {}
    virtual void ApplyBGM(float /*volume*/) {}
};
