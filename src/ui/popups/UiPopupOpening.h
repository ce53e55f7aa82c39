#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

// How something appears and goes: a window grows a little beyond its size and comes to rest, a panel slides
// in. Both leave the way they came, and faster.
class UiPopupOpening : public Component {
public:
    Handle<Object> window;
    float openSeconds = 0.2f, leaveSeconds = 0.08f;
    float waitSeconds = 0;   // before it begins to appear: what is soon over isn't seen at all
    float smallest = 0.85f;  // how large the window is at first
    Vec2 slide;              // where it comes from, seen from its place; with `smallest: 1` for panels

    // Destroys an object. One with a UiPopupOpening fades out first: meanwhile it takes no touches, and its
    // components are disabled.
    static void Close(Object& what);
    bool IsMoving() const { return moving.running(); }

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Leave();
    void Rest();
    void SlideTo(float part);
    Tween moving;
    bool isLeaving = false;
    float away = 0;  // the part of `slide` that it still has to go
};
