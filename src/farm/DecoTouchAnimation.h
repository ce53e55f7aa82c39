#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

// The hop of a tapped thing that is no deco, such as a ship.
class DecoTouchAnimation : public Component {
public:
    Handle<Object> targetObject;
    int decoSize = 5, decoSizeJumpFactor = 5;  // together they are the height
    float scaleFactor = 1.15f, speed = 0.15f;  // seconds for each half
    std::string soundEffect = "common_ok";

    void Play();  // a hop that goes on isn't disturbed

private:
    Tween hop;
};
