#pragma once

#include "features/shop/ShopGroup.h"

class UiShopButton;
class UiShopMenuGroup;
struct Jewel;

// Jewels for real money.
class JewelShop : public ShopGroup {
public:
    Handle<UiShopMenuGroup> goods;
    Handle<UiShopButton> button;  // a template

    bool InitContents() override;

private:
    void Add(const Jewel& pack);
    Routine Buy(std::string productId);
};
