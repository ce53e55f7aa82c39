#pragma once

#include "engine/base/Service.h"

// The places in the game that an address from outside can open.
struct LinkTargets {
    virtual ~LinkTargets() = default;
    virtual void GotoTradeShop() {}
    virtual void GotoJewelShop() {}
    virtual void GotoSpecialShop() {}
    virtual void GotoDressUpShop() {}
    virtual void GotoDailyAndJewelShop() {}
    virtual void GotoLotteryShop() {}
    virtual void ShowPicnicEventPopup() {}
    virtual void ShowInboxPopup() {}
    virtual void ShowProdEventPopup() {}
    virtual bool IsProdEventOn() const { return false; }
    virtual void ShowNoticePopup();  // works without a feature that provides this service
};
