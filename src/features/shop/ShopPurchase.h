#pragma once

#include "features/shop/ShopGoods.h"

// How things are bought: the question, whether there is room and money for it, the payment, and the thing.
struct ShopPurchase {
    static void OnShopButtonClick(const ShopGoods& goods);  // asks first, unless it is free
    static void ProcessPurchase(const ShopGoods& goods);

    // Whether the player can hold all of these together; otherwise a popup tells what is too much.
    static bool CheckItemsCrossMaxAndShopPopup(const List<Ref<PresentBoxItem>>& items);
};
