#pragma once

#include <string>

#include "engine/base/Ref.h"

struct UpdatedStatus;

// What a product of the platform's store is in the game. Game and server give it by the same rule.
struct IapGoods {
    enum class ProductType { INVALID = -1, JEWEL, LIMITED_SHOP, WELCOME_PACK, SUBSCRIPTION, CHARA_DRESS };
    ProductType productType = ProductType::INVALID;
    int id = 0;  // of the jewels' row, the limited pack, the welcome pack, the course or the reserved dress

    static IapGoods Find(const std::string& productId);
    static std::string DressProductId();  // one for all dresses

    // Gives the product to the player, except for the content of boxes, and returns the changed balances. A
    // subscription only gives its first-time deco here. `forceWaitForMoveIcons` is that of AddPresentItems.
    Ref<UpdatedStatus> Give(bool forceWaitForMoveIcons) const;
};
