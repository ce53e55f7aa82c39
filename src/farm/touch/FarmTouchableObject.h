#pragma once

#include "engine/base/Action.h"
#include "engine/base/Func.h"
#include "engine/scene/Component.h"
#include "engine/scene/Layer.h"

// Something on the farm that can be tapped and is no deco, such as a ship. Its collider lies on the decos'
// layer.
class FarmTouchableObject : public Component {
public:
    Handle<FarmTouchableObject> partOf;  // a sign over it answers for it
    Func<bool()> callback;               // true if it has opened a screen of its own
    Action<> playTouchAnimation;         // for a tap that only closes what is open

    bool OnTouchAndCheckChangeFarmModeToUi() { return callback && callback(); }
    // The one whose collider is there, on any farm. None if there isn't any.
    static Handle<FarmTouchableObject> At(Vec2 world, Layer layer = Layer::DecoLayer);

    void OnTouchPlayAnimationOnly() { playTouchAnimation(); }
};
