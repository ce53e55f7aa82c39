#pragma once

#include "engine/scene/Component.h"
#include "features/shop/ShopGoods.h"

class Image;
class Text;
class UiPriceButton;
class UiShopConfirmItemPanel;
class UiTextSetValueFromKey;

// Before something is bought. It closes once that is done, or when the thing is gone.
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
