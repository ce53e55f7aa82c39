#pragma once

#include "engine/scene/Component.h"

// Small buttons below the goods for real money: legal notices, and help with purchases that didn't arrive.
class ShopMenuButtons : public Component {
public:
    Handle<Object> renewalCheck;  // for players who have, or have had, a course
    Handle<Object> migrate;       // moves a course to this farm: see SubscriptionManager::FindMigratable

    void Refresh();
    void OnBtnCompletePurchase();
    void OnBtnSubscriptionRenewCheck();
    void OnBtnSubscriptionMigratePopup();

    void OnStarted() override { Refresh(); }
};
