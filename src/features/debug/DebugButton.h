#pragma once

#include "engine/scene/Component.h"

// Opens the story launcher from the farm page.
class DebugButton : public Component {
public:
    void OnClick();
};
