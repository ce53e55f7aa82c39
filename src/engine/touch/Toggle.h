#pragma once

#include "engine/touch/Button.h"

// Writing `on` tells nobody; `set` does.

class Toggle : public Button {
public:
    bool on = false;
    void set(bool to);
    Event<bool> onChange, onTouched;
};
