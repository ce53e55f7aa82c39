#pragma once

#include "engine/base/Service.h"

// The shop's tabs, which others open by MainPages. The shop provides them.
struct ShopTabs {
    virtual ~ShopTabs() = default;
    virtual void ShowSpecialShop() {}
    virtual void ShowJewelShop() {}
    virtual void ShowDailyAndJewelShop() {}
    virtual void ShowDressUpShop() {}
    virtual void ShowLotteryShop() {}
    virtual void ShowTradeShop() {}
};
