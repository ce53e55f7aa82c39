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
    int stockCount = 0;         // how many can still be bought; 0: no limit
    int discount = 0;           // percent; already taken off the price
    std::int64_t endTime = 0;   // when the sale ends; 0: never
    std::string rightTopText;   // on the button's corner
    std::optional<Vec2> place;  // where the bought thing starts to fly, in world coordinates
    // Called once the goods are paid for and given to the player: the seller tells the server. The status has
    // all counts that this changed, except for points that were paid: the seller adds those. For real money,
    // it is called before that, with null: the seller turns to the store.
    Action<Ref<UpdatedStatus>> OnPurchaseConfirm;

    bool IsGone() const;
};
