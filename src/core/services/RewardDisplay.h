#pragma once

#include "engine/base/Action.h"
#include "engine/base/Service.h"

// Shows the player what was gained. Without a screen, nothing is shown and nobody waits.
struct RewardDisplay {
    virtual ~RewardDisplay() = default;
    virtual void PausePopupQueue() {}
    virtual void ShowCard(int /*cardId*/, const Action<>& /*onFinish*/) {}
    virtual void ShowQueuedPresentMoveIcons() {}  // those of UserDataManager::EnqueuePresentItemsForMoving
    virtual void ThrowJewelIcon(int /*packId*/, int /*amount*/) {}
    virtual void ShowWarehouseMaxAlert() {}
    virtual void SetLevelUpWaiting() {}  // the level-up screen waits for the server's answer
};
