#pragma once

#include "features/shop/ShopGroup.h"

class SubscriptionShopGroup;

// The courses that the player doesn't have, one below the other.
class SubscriptionShopGroups : public ShopGroup {
public:
    Handle<SubscriptionShopGroup> panel;  // a template

    bool InitContents() override;
};
