#pragma once

#include <string>

#include "engine/base/Service.h"

// Tells the player of an error after which the game can't go on. Closing it leads back to the title.
struct ErrorPopup {
    virtual ~ErrorPopup() = default;
    virtual bool IsShown() const { return false; }
    virtual void Show(const std::string& /*title*/, const std::string& /*message*/) {}
};
