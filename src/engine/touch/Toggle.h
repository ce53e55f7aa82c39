#pragma once

#include "engine/touch/Button.h"

// A button that is on or off. `set` raises onChange, writing `on` doesn't.
class Toggle : public Button {
public:
    bool on = false;
    Handle<Object> mark;    // shown while it is on
    Event<bool> onChange;   // also when code has set it
    Event<bool> onTouched;  // by the player only
    void set(bool to);

    void OnClicked() override;
    void OnLateUpdate() override;
};
