#pragma once

#include "engine/scene/Component.h"

// Lets an object in a UiSafeArea cover the whole screen, as backgrounds must.
class UiWholeScreen : public Component {
public:
    void OnCreated() override;
};
