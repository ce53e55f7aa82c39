#pragma once

#include <string>

#include "engine/base/Set.h"

// Who may visit the player's farm. UNDECIDED: the player has never chosen, and only `isFarmPrivate` counts.
enum class PrivateMode : int { UNDECIDED, EVERYBODY, NOBODY, FOLLOWED };

// The player's core values: name, level, currencies and opened land. The server's user id is replaced by that
// of the local save at every login.
struct CoreEntity {
    int userId = 0;
    std::string nameLang;  // the language of the farm's name: "EN", "JA" or "ZH_TW"
    Set<int> expansion;    // the opened expansion areas
    int farmBackgroundID = 0;
    std::string farmName;
    int icon = 0;
    int playerCoin = 0, playerJewelFree = 0, playerJewelPay = 0;
    int playerLevel = 0;
    int playerXp = 0;  // gained since the last level-up
    int point = 0;     // clovers, which subscriptions give
    int playerRecyclePoint = 0;
    int warehouseLevel = 0;
    bool isFarmPrivate = false;  // nobody may visit, whatever `privateMode` says
    PrivateMode privateMode{};
};
