#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class FittingRoom;
class UiPriceButton;

// Asks before a dress is bought for jewels, and shows it once more.
class UiDressupJewelPurchasePopup : public Component {
public:
    static void Open(const Action<>& afterPurchaseAction, int charaDressId);

    Handle<FittingRoom> fittingRoom;
    Handle<UiPriceButton> jewelPurchaseButton;
    Handle<Object> rentedDiscountAppliedText;

    void OnJewelPurchaseButtonClicked();

private:
    int charaDressId = 0;
    Action<> afterPurchaseAction;
};
