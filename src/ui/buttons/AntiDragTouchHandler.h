#pragma once

#include "engine/touch/Touchable.h"

// Hears taps and lets drags pass: for things that lie in something that is scrolled.
class AntiDragTouchHandler : public Touchable {
public:
    bool muteTouchSound = false;
    Event<> OnPointerUpEvent;

    bool Takes(Kind kind) const override { return kind == Down || kind == Up || Touchable::Takes(kind); }
    void OnTouch(Kind kind, Pointer& pointer) override;

private:
    Vec2 pressedAt;
};
