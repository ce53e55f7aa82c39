#pragma once

#include "engine/touch/Touchable.h"

// Writing `value` tells nobody; `set` does.

class Slider : public Touchable {
public:
    float value = 0, from = 0, to = 1;
    void set(float to);
    Event<float> onChange;
};
