#include "ui/motion/UiScaleTween.h"

#include "engine/base/Fields.h"

COMPONENT(UiScaleTween, Component)
FIELDS(UiScaleTween, doOnStart, totalTime, maxScale, objectToBeScaled)

void UiScaleTween::OnStarted() {
    if (doOnStart) DoScaleTween();
}

void UiScaleTween::DoScaleTween() {
    if (IsDoingTween()) {
        KillSequence(false);
        ResetObjectScale();
    }
    float third = totalTime / 3, smallest = 1 - (maxScale - 1) / 2;
    sequence = tween()
                   .to(objectToBeScaled, &Object::scale, {maxScale, maxScale}, third)
                   .to(objectToBeScaled, &Object::scale, {smallest, smallest}, third)
                   .to(objectToBeScaled, &Object::scale, originalScale, third)
                   .easeAll(Ease::OutCubic);
}

void UiScaleTween::KillSequence(bool complete) {
    if (complete)
        sequence.finish();
    else
        sequence.stop();
}
