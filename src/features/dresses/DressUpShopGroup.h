#pragma once

#include "features/shop/ShopGroup.h"

class DressUpShopButton;

// The dress shops that are open now, on the shop's page.
class DressUpShopGroup : public ShopGroup {
public:
    Handle<DressUpShopButton> dressupShopButtonTemplate;

    bool InitContents() override;

    void OnUpdate() override;

private:
    List<int> shown;  // ids of the shown shops
};
