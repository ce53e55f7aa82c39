#pragma once

#include "engine/scene/Component.h"

class UiShopButton;
struct ShopGoods;

// Goods on their shelf: a few in a row, a board below each row.
class UiShopMenuGroup : public Component {
public:
    Handle<Object> contents, dividers, divider;  // the last is a template
    Handle<Object> loadingUi;                    // covers the goods while their prices are loading

    void DestroyContents();
    Handle<UiShopButton> Add(Handle<UiShopButton> buttonTemplate, const ShopGoods& goods);
    void Init();  // adds the boards; call it after the last Add()
    void RefreshPrices();
};
