#pragma once

#include "engine/scene/Component.h"

// Lets the videos for rewards run out and come back, to see what screens say then.
class DebugVideoKeys : public Component {
public:
    void Toggle();
    void OnDestroyed() override;
};
