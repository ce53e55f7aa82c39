#pragma once

#include "engine/scene/Component.h"
#include "features/shop/ShopGoods.h"

class UiPriceButton;
class UiShopConfirmItemPanel;
class UiTextSetValueFromKey;

// Asks before something is bought. It closes with the purchase, when the sale has ended, and when the shop is
// filled anew.
class UiShopItemConfirmPopup : public Component {
public:
    Handle<UiTextSetValueFromKey> title, purchaseCount;
    Handle<UiShopConfirmItemPanel> panel;
    Handle<UiPriceButton> btnOk;

    void Init(const ShopGoods& goods);
    void OnBtnOk();
    void OnUICurrencyChange();

    void OnUpdate() override;

private:
    ShopGoods goods;
};
