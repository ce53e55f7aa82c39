#pragma once

#include "features/shop/ShopGroup.h"

class DressUpShopButton;

// The racks of the dress shop that are open now.
class DressUpShopGroup : public ShopGroup {
public:
    Handle<DressUpShopButton> dressupShopButtonTemplate;

    bool InitContents() override;

    void OnUpdate() override;

private:
    List<int> shown;  // ids of the shown shops
};
