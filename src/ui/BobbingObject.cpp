#include "ui/BobbingObject.h"

#include "engine/base/Fields.h"

COMPONENT(BobbingObject, Component)
FIELDS(BobbingObject, target, cycleTime, bobDepth, ease)

void BobbingObject::OnEnabled() {
    preAnimPos = target->position;
    sequence = tween()
                   .to(target, &Object::position, onlyY(preAnimPos.y + bobDepth), cycleTime / 2)
                   .ease(ease)
                   .to(target, &Object::position, onlyY(preAnimPos.y), cycleTime / 2)
                   .ease(ease)
                   .repeat();
}

void BobbingObject::OnDisabled() {
    sequence.stop();
    if (target) target->position = preAnimPos;
}
