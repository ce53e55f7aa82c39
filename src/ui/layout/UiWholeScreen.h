#pragma once

#include "engine/scene/Component.h"

// In a safe area: covers the whole screen all the same, as grounds and veils must.
class UiWholeScreen : public Component {
public:
    void OnCreated() override;
};
