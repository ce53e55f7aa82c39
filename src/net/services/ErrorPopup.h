#pragma once

#include <string>

#include "engine/base/Service.h"

// Tells the player that the game has lost its server. Closing it leads back to the title.
struct ErrorPopup {
    virtual ~ErrorPopup() = default;
    virtual bool IsShown() const { return false; }
    virtual void Show(const std::string& /*title*/, const std::string& /*message*/) {}
};
