#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

// Lets a popup appear softly: it fades in while its window grows to its size.
class UiPopupOpening : public Component {
public:
    Handle<Object> window;
    float openSeconds = 0.18f;
    float smallest = 0.9f;  // how large the window is at first

    void OnEnabled() override;
    void OnDisabled() override;

private:
    Tween opening;
};
