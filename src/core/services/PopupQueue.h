#pragma once

#include "engine/base/Service.h"

// Holds back the popups that wait for their turn, while cards are shown. Whoever shows them lets it go on.
struct PopupQueue {
    virtual ~PopupQueue() = default;
    virtual void PausePopupQueue() {}
};
