#pragma once

#include "engine/base/List.h"

// A pack that the server offers to this player once, for a while.
struct WelcomePackageStatus {
    bool firstPopup = false;  // it has been introduced
    bool isChecked = false;   // it has been seen in the shop
    int packageId = 0;
    bool purchased = false;
    bool remind = false;  // the player has been reminded
    std::int64_t unlockEndTime = 0;
};

struct WelcomePackageData {
    List<Ref<WelcomePackageStatus>> statusList;
};
