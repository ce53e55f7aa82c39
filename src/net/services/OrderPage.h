#pragma once

#include "engine/base/Service.h"

// The order page, as far as answers of the server touch it.
struct OrderPage {
    virtual ~OrderPage() = default;
    virtual bool CheckOrderInvalid(int /*slot*/) const { return false; }  // it waits for its delivery
    virtual void SyncBonusDisplayWithServer() {}
};
