#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

// A short pulse that draws the eye to something: it swells a little, shrinks a little and comes to rest.
class UiScaleTween : public Component {
public:
    bool doOnStart = false;
    float totalTime = 0.6f, maxScale = 1.02f;
    Handle<Object> objectToBeScaled;

    void DoScaleTween();
    void FinishSequence() { sequence.finish(); }
    void KillSequence(bool complete);
    bool IsDoingTween() const { return sequence.running(); }
    void ResetObjectScale() { objectToBeScaled->scale = originalScale; }

    void OnCreated() override { originalScale = objectToBeScaled->scale; }
    void OnStarted() override;

private:
    Vec2 originalScale;
    Tween sequence;
};
