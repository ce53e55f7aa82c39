#pragma once

#include "engine/scene/Component.h"

// The gear over the farm.
class SettingsButton : public Component {
public:
    void OnClick();
};
