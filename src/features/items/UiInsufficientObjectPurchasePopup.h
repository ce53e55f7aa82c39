#pragma once

#include <string>

#include "core/Shortage.h"
#include "engine/base/Action.h"
#include "engine/scene/Component.h"

class Text;
class UiPopupScript;
class UiTextCountIcon;
struct Sprite;

// Shows what is missing for something. Coins and items can be bought right there; for jewels it leads to the
// shop. Call canPay() or canPayJewels() rather than this: they open it when it is needed.
class UiInsufficientObjectPurchasePopup : public Component {
public:
    using Popup = Handle<UiInsufficientObjectPurchasePopup>;
    static Popup CreateNotEnoughPopup(const Shortage& missing, const Action<>& OnSuccessfulPurchase,
                                      const Func<bool()>& isWanted);
    static Popup CreateNotEnoughPopupDecoCoin(const Map<int, int>& decos, int coins);  // nothing is sold
    static Popup CreateNotEnoughPopupJewel(int count);

    Handle<Text> txtPurchaseQuestion;
    Handle<Object> objectCountsContainer, btnMakePurchase, btnGotoShop;
    Handle<Object> goodsSeeker, jewelSeeker;  // the character who looks for goods, or for jewels
    Handle<UiTextCountIcon> objectCount;      // the template of what is missing
    Handle<UiTextCountIcon> purchaseCurrencyCount;

    void OnBtnMakePurchase();
    void OnBtnGotoShop();
    void RefreshPrice();  // after the player's jewels have changed

    void OnUpdate() override;

private:
    void ShowMissing(const std::string& kind, const Map<int, int>& counts,
                     const Func<Ref<Sprite>(int)>& picture);
    void ShowMissing(const Shortage& shortage);
    void TellOrigins();
    Handle<UiPopupScript> Base() const;

    Shortage missing;
    Action<> onPurchase;
    Func<bool()> isWanted;  // see canPay(); none: always wanted
    std::string title;
};
