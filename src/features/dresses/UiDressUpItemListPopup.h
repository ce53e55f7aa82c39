#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

class FittingRoom;
class Text;
class UiDressUpScrollItem;
class UiOneOf;
struct CharaDressShop;

// The dresses of a shop: a touched one is tried on in the fitting room above them. Its switch turns from
// buying to renting and back.
class UiDressUpItemListPopup : public Component {
public:
    using Popup = Handle<UiDressUpItemListPopup>;
    static Popup Open(const Ref<CharaDressShop>& shop, bool forceHideRentSwitchButton = false);

    Handle<FittingRoom> fittingRoom;
    Handle<Object> scrollContent, dressUpLimitedPresentBtn, rentalCampaign;
    Handle<UiOneOf> purchaseSwitch;
    Handle<UiDressUpScrollItem> dressUpScrollItemTemplate;
    Action<> onRentedOrJewelPurchased;

    void OnBtnPurchaseSwitch();
    void OnCharaDressPresentButtonClicked();

private:
    void Init(const Ref<CharaDressShop>& shop, bool forceHideRentSwitchButton);
    void AddRow(int dressId);
    void TryOn(int dressId);
    void Close();
    Routine Watch();
    List<Handle<UiDressUpScrollItem>> uiDressUpScrollItems;
    bool rents = false;
};
