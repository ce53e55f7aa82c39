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

    // The player has it at once, but for the boxes of a pack; the status names what this has changed. A
    // course brings nothing but the deco of the first time.
    Ref<UpdatedStatus> Give(bool forceWaitForMoveIcons) const;
};
