#pragma once

#include "engine/scene/Component.h"

// The secret garden's tile on the menu page: locked until the player owns land in front of the waterfall.
class SecretGardenUnlockButton : public Component {
public:
    void OnUnlock();
    void OnCreated() override;
};
