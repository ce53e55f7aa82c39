#pragma once

#include "engine/base/Service.h"

// What the answers of the server need from the order page.
struct OrderPage {
    virtual ~OrderPage() = default;
    virtual bool CheckOrderInvalid(int /*slot*/) const { return false; }  // its order is being delivered
    virtual void SyncBonusDisplayWithServer() {}
};
