#pragma once

#include "engine/scene/Component.h"

// Covers the part of the screen that no notch or rounded corner hides.
class UiSafeArea : public Component {
public:
    static void AdjustRectTransform(Object& area);
    void OnCreated() override { AdjustRectTransform(object); }
};
