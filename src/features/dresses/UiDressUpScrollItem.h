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
    Handle<Text> txtDressUpItemName, txtRentedJewelback, txtDiscountApplied, txtPrice, txtRental;
    Handle<UiPriceButton> btnPurchaseByJewel;
    Handle<UiButton> row, btnPurchaseByMoney, btnRental;
    Handle<Object> eventBonusIcon, owned, txtCanNotRentalMes;
    Action<> onTouched, onPurchaseByMoney, onPurchaseByJewel, onRental;

    void Init(int charaDressId, bool justReserves);
    void ShowRentalButton(bool on);  // instead of the buttons that buy the dress
    void Choose(bool on);            // marks the dress that is being tried on
    void Refresh();
    int charaDressId() const;

    void OnTouch() { onTouched(); }
    void OnPurchaseByMoney() { onPurchaseByMoney(); }
    void OnPurchaseByJewel() { onPurchaseByJewel(); }
    void OnRental() { onRental(); }

private:
    bool justReserves = false, rents = false;
};
