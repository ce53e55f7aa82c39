#pragma once

#include "engine/scene/Component.h"

// The garden's place on the menu page: a lock until the player has found the way there.
class SecretGardenUnlockButton : public Component {
public:
    void OnUnlock();
    void OnCreated() override;
};
