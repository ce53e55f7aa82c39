#pragma once

#include "engine/base/Func.h"

// Popups that open by themselves, in the order in which they may. Each belongs to a feature, which sets a
// function that opens the popup if it is due, and returns whether it did:
//
//   autoPopup(AutoPopup::FestivalEndsSoon) = &ProdEventManager::ShowProdEventWillFinishSoonPopup;
enum class AutoPopup : int {
    WelcomePacks,  // tried only after a login and after a new level; the others are tried every few seconds
    LoginBonus,
    RandomLoginBonus,
    SubscriptionExpired,
    SubscriptionPoints,
    DressPresent,
    DressRentalExpired,
    FestivalEndsSoon,
    Max
};
Func<bool()>& autoPopup(AutoPopup kind);
bool showAutoPopup(AutoPopup kind);  // false if it isn't due, or if no feature has set it
