#pragma once

#include "engine/scene/Component.h"
#include "features/shop/ShopGoods.h"

class Image;
class Text;
class UiArrangeMeter;
class UiButton;
class UiTextCountIcon;

// The card of one thing for sale. All of it is a button, which says afterwards that the thing was bought.
class UiShopButton : public Component {
public:
    Handle<Image> icon, rarityIcon;
    // `bonusText` tells the discount.
    Handle<Text> title, amountText, stockText, bonusText, rightTopText, postBuyText;
    Handle<Object> soundMark, postBuy;
    Handle<UiArrangeMeter> arrangeMeter;
    Handle<UiTextCountIcon> price;
    Handle<UiButton> button;

    void Init(const ShopGoods& goods);
    void ShowName(const std::string& name);       // instead of its kind and how many
    void SetDisabled(const std::string& reason);  // bought, or no longer to be had
    void RefreshCostNotEnough();
    void OnClick();

private:
    void ShowReward(const PresentBoxItem& reward);
    ShopGoods goods;
};
