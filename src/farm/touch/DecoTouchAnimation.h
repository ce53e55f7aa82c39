#pragma once

#include "app/SE_TRACK.h"
#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

// The hop of a tapped thing that is no deco, such as a ship.
class DecoTouchAnimation : public Component {
public:
    Handle<Object> targetObject;
    int decoSize = 5, decoSizeJumpFactor = 5;  // together they are the height
    float scaleFactor = 1.15f, speed = 0.15f;  // seconds for each half
    SE_TRACK soundEffect = SE_TRACK::COMMON_OK;

    void Play();  // a hop that goes on isn't disturbed

private:
    Tween hop;
};
