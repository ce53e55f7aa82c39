#pragma once

#include "engine/base/Func.h"

// Popups that open by themselves, in the order in which they may. Each belongs to a feature, which sets how
// it shows its own if it is due, and answers whether it did:
//
//   autoPopup(AutoPopup::FestivalEndsSoon) = &ProdEventManager::ShowProdEventWillFinishSoonPopup;
enum class AutoPopup : int {
    WelcomePacks,  // only after the login; the others every few seconds, too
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
bool showAutoPopup(AutoPopup kind);  // false if there is nothing to show, or nobody who would
