#pragma once

#include "engine/scene/Component.h"

class Slider;

// Lets the slider on its object stand only at the multiples of a step.
class SliderSnapper : public Component {
public:
    int increments = 1;  // steps from one end to the other
    void OnCreated() override;

private:
    void Snap(float value);
    Handle<Slider> slider;
    float incrementGap = 0;
};
