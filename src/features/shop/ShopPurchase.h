#pragma once

#include "features/shop/ShopGoods.h"

// How things are bought: the question, whether there is room and money for it, the payment, and the thing.
// The goods come as copies, since a shelf is filled anew once something was taken from it.
struct ShopPurchase {
    static void OnShopButtonClick(ShopGoods goods);  // asks first, unless it is free
    static void ProcessPurchase(ShopGoods goods);

    // Whether the player can hold all of these together; otherwise a popup tells what is too much.
    static bool CheckItemsCrossMaxAndShopPopup(const List<Ref<PresentBoxItem>>& items);
};
