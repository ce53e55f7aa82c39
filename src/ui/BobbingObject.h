#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

// Lets something float up and down for as long as it is shown.
class BobbingObject : public Component {
public:
    Handle<Object> target;
    float cycleTime = 1, bobDepth = 30;
    Ease ease = Ease::InOutQuad;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    Tween sequence;
    Vec2 preAnimPos;
};
