#pragma once

#include "engine/touch/Touchable.h"

// Calls an action that code has set when it is clicked, unless the player uses several fingers.
class UiOnClickHandler : public Touchable {
public:
    void SetAction(const Action<>& to) { action = to; }
    bool Takes(Kind kind) const override { return kind == Click || Touchable::Takes(kind); }
    void OnTouch(Kind kind, Pointer& pointer) override;

private:
    Action<> action;
};
