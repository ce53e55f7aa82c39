#pragma once

#include "app/SE_TRACK.h"
#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

// The hop of a tapped thing that is no deco, such as a ship.
class DecoTouchAnimation : public Component {
public:
    Handle<Object> targetObject;
    int decoSize = 5, decoSizeJumpFactor = 5;  // their product is the height of the hop
    float scaleFactor = 1.15f, speed = 0.15f;  // `speed`: seconds for each half of the hop
    SE_TRACK soundEffect = SE_TRACK::COMMON_OK;

    void Play();  // a hop that goes on isn't disturbed

private:
    Tween hop;
};
