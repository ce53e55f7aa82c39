#pragma once

#include "engine/touch/Toggle.h"

// A switch that sounds whenever it changes.
class UiToggleButton : public Toggle {
public:
    void OnEnabled() override;
    void OnDisabled() override;
};
