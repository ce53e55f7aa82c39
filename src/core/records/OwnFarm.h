#pragma once

#include <cstdint>
#include <string>

#include "core/records/FruitBar.h"
#include "engine/base/List.h"
#include "engine/base/Ref.h"

// A farm that is played on this device: the credentials of its account, and what only the device remembers
// of it. The farm that is played now is the base of LocalSaveData, whose FIELDS name these members, too.
struct OwnFarm {
    int userId = 0;                 // 0 or less: no account
    std::string uuid;               // its key; empty: no account
    bool isNew = false;             // the game has made it, and the player never saw it
    bool hasBegunTutorial = false;  // and not finished it yet
    Ref<FruitBar> untoldFruitBar;   // set at the end of the tutorial, until the server has heard of that
    bool secretFlowerGardenUnLock = false;
    std::int64_t noticeLastAccessed = 0;
    std::int64_t noticeLastModified = 0;
    List<int> enabledSubscriptions;  // the courses that the player had when the game looked last

    std::string KeyOfEdits() const;  // the key in Preferences for farm edits that wait for an answer
};
