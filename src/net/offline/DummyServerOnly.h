#pragma once

#include "engine/scene/Component.h"

// Removes its object unless the game plays offline.
class DummyServerOnly : public Component {
public:
    void OnCreated() override;
};
