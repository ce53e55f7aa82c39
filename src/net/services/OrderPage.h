#pragma once

#include "engine/base/Service.h"

// What the answers of the server need from the order page.
struct OrderPage {
    virtual ~OrderPage() = default;
    // Whether the slot's order was just delivered or refused, so that a list that still has it is too old.
    virtual bool CheckOrderInvalid(int /*slot*/) const { return false; }
    virtual void SyncBonusDisplayWithServer() {}
};
