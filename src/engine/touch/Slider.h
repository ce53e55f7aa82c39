#pragma once

#include "engine/touch/Touchable.h"

// A value that follows the finger along the object's rectangle: a tap, or a stroke that begins along it; what
// goes across it scrolls the list that it lies in. Writing `value` tells nobody; `set` does, and a listener
// may set it again to another one.
class Slider : public Touchable {
public:
    float value = 0, from = 0, to = 1;
    bool interactable = true, vertical = false;
    Handle<Object> handle;  // hangs at the value
    Handle<Object> fill;    // reaches up to it
    Event<float> onChange;
    void set(float to);
    float part() const;  // 0 at `from`, 1 at `to`
    void setPart(float to);

    bool Takes(Kind kind) const override;
    bool TakesDrag(Vec2 way) const override;
    void OnTouch(Kind kind, Pointer& pointer) override;
    void OnEnabled() override;
    void OnLateUpdate() override;

private:
    void follow(const Pointer& pointer);
};
