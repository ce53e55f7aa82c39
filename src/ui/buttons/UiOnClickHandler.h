#pragma once

#include "engine/touch/Touchable.h"

// When it is clicked, calls what SetAction has set, unless the player uses several fingers.
class UiOnClickHandler : public Touchable {
public:
    void SetAction(const Action<>& to) { action = to; }
    bool Takes(Kind kind) const override { return kind == Click || Touchable::Takes(kind); }
    void OnTouch(Kind kind, Pointer& pointer) override;

private:
    Action<> action;
};
