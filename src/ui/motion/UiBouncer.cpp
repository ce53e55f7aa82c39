#include "ui/motion/UiBouncer.h"

#include "engine/base/Fields.h"
#include "engine/base/Frame.h"
#include "engine/base/Random.h"

COMPONENT(UiBouncer, Component)
FIELDS(UiBouncer, minInterTime, maxInterTime, moveAmount, animTime)
NAMES(UiBouncer::BounceType, INVALID, CONTINUOUS, INTERMITTANT, SINGLE)

void UiBouncer::StartBouncing(BounceType type) {
    bounceType = type;
    if (type == BounceType::INTERMITTANT)
        ResetIntermittantTime();
    else
        Bounce();
}

void UiBouncer::StopBouncing() {
    Rest();
    interTime = 0;
    bounceType = BounceType::INVALID;
}

void UiBouncer::ResetIntermittantTime() { interTime = randomFloat(minInterTime, maxInterTime); }

void UiBouncer::Rest() {
    if (!animSequence.running()) return;
    animSequence.stop();
    object.position.y = initialY;
}

void UiBouncer::Bounce() {
    Rest();
    initialY = object.position.y;  // a layout may have put it there since
    animSequence = tween()
                       .to(object, &Object::position, onlyY(initialY + moveAmount), animTime / 2)
                       .to(object, &Object::position, onlyY(initialY), animTime / 2);
    if (bounceType == BounceType::CONTINUOUS) animSequence.repeat();
    if (bounceType == BounceType::INTERMITTANT) animSequence.call({this, &UiBouncer::ResetIntermittantTime});
}

void UiBouncer::OnUpdate() {
    if (bounceType != BounceType::INTERMITTANT || interTime <= 0) return;
    interTime -= frame.seconds;
    if (interTime <= 0) Bounce();
}
