#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class Text;
class UiButton;
class UiDressupItemIcon;
class UiPriceButton;

// One dress of the shop, and the ways to get it.
class UiDressUpScrollItem : public Component {
public:
    Handle<UiDressupItemIcon> icon;
    Handle<Text> txtDressUpItemName, txtDiscountApplied, txtRental;
    Handle<UiPriceButton> btnPurchaseByJewel;
    Handle<UiButton> row, btnRental;
    Handle<Object> eventBonusIcon, owned, txtCanNotRentalMes;
    Action<> onTouched, onPurchaseByJewel, onRental;

    void Init(int charaDressId);
    void ShowRentalButton(bool on);  // in place of those to buy it
    void Choose(bool on);            // it is tried on
    void Refresh();
    int charaDressId() const;

    void OnTouch() { onTouched(); }
    void OnPurchaseByJewel() { onPurchaseByJewel(); }
    void OnRental() { onRental(); }

private:
    bool rents = false;
};
