#pragma once

#include "engine/base/Service.h"
#include "engine/base/Vec2.h"

// Shows what the player gets on the farm as icons that fly from there to where it is counted.
struct RewardIcons {
    virtual ~RewardIcons() = default;
    virtual void FlyDeco(int /*stockId*/, int /*amount*/, Vec2 /*fromWorld*/) {}
    virtual void FlyHarvest(int /*itemId*/, int /*amount*/, int /*xp*/, Vec2 /*fromWorld*/) {}
    virtual void FlyGoods(int /*itemId*/, int /*amount*/, int /*xp*/, Vec2 /*fromPopup*/) {}
};
