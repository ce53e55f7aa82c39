#pragma once

#include <string>

#include "engine/base/List.h"

// Small things about the account.

struct FarmLikeDataEntity {
    List<int> userIDs;  // whose farms the player has liked today
};
struct IapActivationEntity {
    bool enable = false;  // the shop for real money is open
};
struct ModelChangeEntity {
    std::string token;  // the code that moves the account to another device
};
struct ReviewEntity {
    bool isReviewed = false;  // the player has opened the page for reviews of the game
};
