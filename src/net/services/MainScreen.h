#pragma once

#include "engine/base/Service.h"

// Tells whether the main scene, which has the farm, is loaded.
struct MainScreen {
    virtual ~MainScreen() = default;
    virtual bool Exists() const { return false; }
};
