#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

// Lets its object go up and down while it shows, so that the player finds it.
class Bobber : public Component {
public:
    void OnEnabled() override;
    void OnDisabled() override { bobbing.finish(); }

private:
    Tween bobbing;
};
