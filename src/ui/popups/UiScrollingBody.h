#pragma once

#include "engine/scene/Component.h"

// Keeps a window that grows with its contents on the screen: when they need more room, its body scrolls.
class UiScrollingBody : public Component {
public:
    Handle<Object> body, viewTemplate;
    float inside = 70;  // what stays free above and below the window

    void OnStarted() override { OnLateUpdate(); }  // before UiWindowInSight places the window
    void OnLateUpdate() override;

private:
    void PutIntoView();
    bool scrolls = false;
};
