#pragma once

#include "engine/scene/Component.h"

class UiGauge;

// A part of a whole in percent, on the label of its object.
class UiTextPercentage : public Component {
public:
    Handle<UiGauge> gauge;  // may be none
    void SetPercentage(float fraction);
};
