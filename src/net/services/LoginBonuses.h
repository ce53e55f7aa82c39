#pragma once

#include "engine/base/List.h"
#include "engine/base/Service.h"

// The daily presents: fetching their data, and the notifications that remind of them.
struct LoginBonuses {
    virtual ~LoginBonuses() = default;
    virtual void RefreshLoginBonusWith(const List<int>& /*campaignIds*/) {}
    virtual void ResetLoginBonusNotification() {}  // sets the reminders for the coming presents
};
