#pragma once

#include "engine/scene/Component.h"

// Fills while a finger rests on a deco; when it is full, the deco can be moved.
class LongTouchGauge : public Component {
public:
    Handle<Object> fill;  // as wide as its parent when it is full
    void SetValue(float part);
};
