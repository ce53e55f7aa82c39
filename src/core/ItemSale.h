#pragma once

#include "core/records/PresentType.h"
#include "engine/base/Ref.h"

struct UpdatedStatus;

// What the player gets for selling an item: half of what a customer pays for goods, coupons for special
// items or, when no more of these fit, experience.
struct ItemSale {
    int itemId = 0;
    PresentType payment = PresentType::NONE;  // COIN, ITEM for coupons, XP; NONE: it can't be sold
    int forOne = 0;                           // how much one item brings

    static ItemSale Of(int itemId);
    static int CouponId();
    explicit operator bool() const { return payment != PresentType::NONE; }
    bool IsForCoins() const { return payment == PresentType::COIN; }

    int Price(int count) const;
    int Most() const;  // how many can be sold at once without exceeding the limit of coins or coupons
    Ref<UpdatedStatus> Sell(int count) const;
};
