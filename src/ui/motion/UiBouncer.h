#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

// Lets something hop: all the time, now and then, or once.
class UiBouncer : public Component {
public:
    enum class BounceType { INVALID = -1, CONTINUOUS, INTERMITTANT, SINGLE };
    float minInterTime = 0.5f, maxInterTime = 1;  // seconds between two hops, if they are INTERMITTANT
    float moveAmount = 6, animTime = 0.2f;

    void StartBouncing(BounceType type);
    void StopBouncing();
    void ResetIntermittantTime();

    void OnUpdate() override;

private:
    void Bounce();
    void Rest();

    float initialY = 0, interTime = 0;
    BounceType bounceType = BounceType::INVALID;
    Tween animSequence;
};
