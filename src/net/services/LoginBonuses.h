#pragma once

#include "engine/base/List.h"
#include "engine/base/Service.h"

// The daily presents, which fetch their own news.
struct LoginBonuses {
    virtual ~LoginBonuses() = default;
    virtual void RefreshLoginBonusWith(const List<int>& /*ids*/) {}
    virtual void ResetLoginBonusNotification() {}  // the player is here
};
