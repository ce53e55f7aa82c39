#pragma once

#include "app/SpriteGroupType.h"
#include "engine/base/Action.h"

// Celebrates a special item or a dress in a popup, which waits until the popups before it have closed.
struct SpecialItemGetAnimation {
    // The player must have it already. Without `onFinish`, its icon then flies to where it is kept.
    static void Show(SpriteGroupType type, int id, const Action<>& onFinish = {});
};
