#pragma once

#include "features/shop/ShopGoods.h"

// Buys goods: asks first, checks whether there is room and money, pays and gives them. The goods are passed
// by value, since a purchase can fill the shop anew.
struct ShopPurchase {
    static void OnShopButtonClick(ShopGoods goods);  // asks first, unless it is free
    static void ProcessPurchase(ShopGoods goods);

    // Whether the player can hold all of these together; otherwise a popup tells what is too much.
    static bool CheckItemsCrossMaxAndShopPopup(const List<Ref<PresentBoxItem>>& items);
};
