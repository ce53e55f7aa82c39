#pragma once

#include "engine/base/Action.h"
#include "engine/base/Func.h"
#include "engine/scene/Component.h"
#include "engine/scene/Layer.h"

// Something on the farm that can be tapped and is no deco, such as a ship. It answers for its own
// collider and for those of its descendants on the decos' layer, such as the signs that are drawn over it.
class FarmTouchableObject : public Component {
public:
    Func<bool()> callback;        // true: it has opened a balloon, which the next tap closes
    Action<> playTouchAnimation;  // for a tap that only closes what is open

    bool OnTouchAndCheckChangeFarmModeToUi() { return callback && callback(); }
    // The object whose collider is at `world`, on the player's own farm or a visited one; may be none.
    static Handle<FarmTouchableObject> At(Vec2 world, Layer layer = Layer::DecoLayer);

    void OnTouchPlayAnimationOnly() { playTouchAnimation(); }
};
