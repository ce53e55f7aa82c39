#pragma once

#include <cstdint>
#include <string>

#include "core/records/FruitBar.h"
#include "engine/base/List.h"
#include "engine/base/Ref.h"

// One of this device's farms: what proves that it is the player's, and what only the device remembers of it.
// The one that is played is part of LocalSaveData, whose FIELDS name the same.
struct OwnFarm {
    int userId = 0;                 // 0 or less: no account
    std::string uuid;               // its key; empty: no account
    bool isNew = false;             // the game has made it, and the player never saw it
    bool hasBegunTutorial = false;  // and not finished it yet
    Ref<FruitBar> untoldFruitBar;   // the tutorial is over, but its server may not know it yet
    bool secretFlowerGardenUnLock = false;
    std::int64_t noticeLastAccessed = 0;
    std::int64_t noticeLastModified = 0;
    List<int> enabledSubscriptions;  // the courses that the player had when the game looked last

    std::string KeyOfEdits() const;  // under which the device keeps those that no server has answered
};
