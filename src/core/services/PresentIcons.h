#pragma once

#include "engine/base/Service.h"

// Lets the icons of received things fly to where they are counted.
struct PresentIcons {
    virtual ~PresentIcons() = default;
    virtual void ShowQueuedPresentMoveIcons() {}  // those of UserDataManager::EnqueuePresentItemsForMoving
};
