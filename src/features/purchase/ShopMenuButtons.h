#pragma once

#include "engine/scene/Component.h"

// Small buttons below the goods for real money: legal notices, and help with purchases that didn't arrive.
class ShopMenuButtons : public Component {
public:
    Handle<Object> renewalCheck;  // for players who have a course
    Handle<Object> migrate;       // for players who had one on another farm

    void Refresh();
    void OnBtnCompletePurchase();
    void OnBtnSubscriptionRenewCheck();
    void OnBtnSubscriptionMigratePopup();

    void OnStarted() override { Refresh(); }
};
