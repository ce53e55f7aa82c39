#pragma once

#include "engine/base/Service.h"

// The main scene.
struct MainScreen {
    virtual ~MainScreen() = default;
    virtual bool Exists() const { return false; }
};
