#pragma once

#include <string>

#include "engine/base/Action.h"
#include "engine/base/Ref.h"

class UiTextCountIcon;
struct Sprite;

// REAL is money, POINT are clovers, RECYCLE are recycle points.
enum class ShopCurrencyType : int { INVALID = -1, FREE, COIN, JEWEL, REAL, POINT, RECYCLE };

// What something in the shop costs, and how that is paid.
struct ShopPrice {
    ShopCurrencyType currency = ShopCurrencyType::FREE;
    int cost = 0;
    std::string productId;  // for real money: the product in the platform's store

    bool isFree() const { return currency == ShopCurrencyType::FREE; }
    bool CheckHaveEnough() const;  // both by the player's state and by the shown count
    // Whether the player has enough. If not, a popup says what is missing. Coins can be bought there; then
    // `tryAgain` is called.
    bool CanPay(const Action<>& tryAgain) const;
    void Pay() const;
    void ShowOn(UiTextCountIcon& label) const;

private:
    Ref<Sprite> Picture() const;
};
