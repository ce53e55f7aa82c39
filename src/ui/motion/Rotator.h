#pragma once

#include "engine/base/Frame.h"
#include "engine/scene/Component.h"

// Turns its object, anticlockwise.
class Rotator : public Component {
public:
    float rotationSpeed = 180;  // degrees a second
    void OnUpdate() override { object.angle += rotationSpeed * frame.seconds; }
};
