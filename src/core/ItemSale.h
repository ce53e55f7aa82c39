#pragma once

#include "core/records/PresentType.h"
#include "engine/base/Ref.h"

struct UpdatedStatus;

// What an item brings when the player gives it away: goods half of what a customer pays, special ones coupons
// or, when no more of these fit, experience.
struct ItemSale {
    int itemId = 0;
    PresentType payment = PresentType::NONE;  // COIN, ITEM for coupons, XP; NONE: nobody takes it
    int forOne = 0;

    static ItemSale Of(int itemId);
    static int CouponId();
    explicit operator bool() const { return payment != PresentType::NONE; }
    bool IsForCoins() const { return payment == PresentType::COIN; }

    int Price(int count) const;
    int Most() const;  // so many at once that the player can hold what they bring
    Ref<UpdatedStatus> Sell(int count) const;
};
