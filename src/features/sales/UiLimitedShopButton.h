#pragma once

#include <string>

#include "core/records/LimitedShopEntity.h"
#include "engine/scene/Routine.h"
#include "features/shop/ShopPrice.h"

class Image;
class PicnicMark;
class ShopButtonItems;
class Text;
class UiButton;
class UiTextCountIcon;
class UiTextSetValueFromKey;

// A pack or a single thing that is on sale for some days: its title, its price, and pictures of all that is
// in it. Its templates are large, medium and small.
class UiLimitedShopButton : public Component {
public:
    struct State {
        int remainingPurchaseCount = 0;
        bool isOwned = false;  // the player has it from elsewhere, and it is of no use twice
        bool canBuy() const { return remainingPurchaseCount > 0 && !isOwned; }
    };
    struct InitData {
        int id = 0;
        std::string title;
        ShopPrice price;
        List<Ref<LimitedShopItem>> items;
        std::string bgImageUrl;  // background; empty: the template's
        State state;
        Action<int> OnBtnTouch;  // with the id
    };
    Handle<UiButton> button;
    Handle<Image> ground;
    Ref<Sprite> rainbowLargeButtonBG;  // background if an item is highlighted
    Handle<Text> txtTitle, txtPostBuyText;
    Handle<UiTextCountIcon> price;
    Handle<UiTextSetValueFromKey> buyCount;  // may be none
    Handle<Object> postBuyDisplay;
    Handle<PicnicMark> picnicMark;
    Handle<ShopButtonItems> items;
    // Only in the large template: for the first two highlighted items; for all items, if none is highlighted.
    Handle<ShopButtonItems> mainItems, notMainItems;

    void Init(const InitData& data);
    void Refresh(const State& state);  // also whether the player can still pay the price
    void OnClick();
    int id() const { return data.id; }

private:
    void ShowGoods();
    List<int> Decos() const;
    Routine LoadGround(std::string url);
    InitData data;
};
