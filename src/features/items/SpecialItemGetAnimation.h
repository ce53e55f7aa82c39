#pragma once

#include "app/SpriteGroupType.h"
#include "engine/base/Action.h"

// Celebrates a precious item or a dress, when it is its turn.
struct SpecialItemGetAnimation {
    // Without an action for its end, the thing flies to where it is kept. It belongs to the player already.
    static void Show(SpriteGroupType type, int id, const Action<>& onFinish = {});
};
