#pragma once

#include "engine/base/Service.h"

// The main scene, as far as answers of the server touch it.
struct MainScreen {
    virtual ~MainScreen() = default;
    virtual bool Exists() const { return false; }
    virtual void RedrawExperience() {}
    virtual void RefreshPicnic() {}               // on the farm page
    virtual void SyncBonusDisplayWithServer() {}  // on the order page
};
