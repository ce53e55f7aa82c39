#pragma once

#include "engine/touch/Touchable.h"

// A value that the player sets by a tap or a drag along the object's rectangle. A drag at right angles to it
// goes to the object that contains the slider, such as a list. Only `set` raises onChange, whose listeners
// may set another value.
class Slider : public Touchable {
public:
    float value = 0, from = 0, to = 1;
    bool interactable = true, vertical = false;
    Handle<Object> handle;  // is moved to the value
    Handle<Object> fill;    // is stretched from the beginning to the value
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
