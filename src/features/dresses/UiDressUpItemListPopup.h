#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

class FittingRoom;
class Text;
class UiDressUpScrollItem;
class UiOneOf;
struct CharaDressShop;

// Lists the dresses of a shop, to try them on and to buy or rent them. A switch changes between buying and
// renting.
class UiDressUpItemListPopup : public Component {
public:
    using Popup = Handle<UiDressUpItemListPopup>;
    // ONLY_RESERVE is for choosing a dress that is paid for already.
    enum class Mode { SHOP, NO_RENTAL, ONLY_RESERVE };
    static Popup Open(const Ref<CharaDressShop>& shop, Mode mode = Mode::SHOP);

    Handle<FittingRoom> fittingRoom;
    Handle<Object> scrollContent, dressUpLimitedPresentBtn, rentalCampaign, eventBonusButton;
    Handle<UiOneOf> purchaseSwitch;
    Handle<UiDressUpScrollItem> dressUpScrollItemTemplate;
    Action<> onRentedOrJewelPurchased;

    void OnBtnPurchaseSwitch();
    void OnCharaDressPresentButtonClicked();

private:
    void Init(const Ref<CharaDressShop>& shop);
    void AddRow(int dressId);
    void PurchaseByMoney(int dressId);
    Routine Reserve(int dressId);
    void TryOn(int dressId);
    void Close();
    Routine Watch();
    List<Handle<UiDressUpScrollItem>> uiDressUpScrollItems;
    Mode mode = Mode::SHOP;
    bool rents = false;
};
