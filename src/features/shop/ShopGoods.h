#pragma once

#include <optional>
#include <string>

#include "core/records/PresentBoxItem.h"
#include "engine/base/Vec2.h"
#include "features/shop/ShopPrice.h"

struct UpdatedStatus;

// One thing for sale at a counter of the shop.
struct ShopGoods {
    PresentBoxItem reward;
    ShopPrice price;
    int bonusAmount = 0;        // free jewels that come on top
    int stockCount = 0;         // so many can still be bought; 0: as many as one likes
    int discount = 0;           // percent; the price is what is left
    std::int64_t endTime = 0;   // when it is gone; 0: it stays
    std::string rightTopText;   // on its corner
    std::optional<Vec2> place;  // in the world, when it is bought: it flies from there
    // It is paid for and given to the player; the status has all counts that this changed. The seller tells
    // the server. What costs real money is neither paid nor given yet: the seller turns to the store.
    Action<Ref<UpdatedStatus>> OnPurchaseConfirm;

    bool IsGone() const;
};
