#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

class Image;
struct Sprite;

// A bar that fills from the left or from below. When it is full it may show another picture, and glow.
class UiGauge : public Component {
public:
    enum class FillMethod { Horizontal, Vertical } fillMethod = FillMethod::Horizontal;
    float glowTime = 0.25f, glowWaitTime = 1.5f;
    Handle<Image> gauge;  // the fill
    // Covers the filled part of its parent, the background; either the fill itself or an object around it.
    Handle<Object> mask;
    Ref<Sprite> fullInnerSprite, highlightInnerSprite;
    float fillPercent = 0;  // 0 to 1

    void SetValue(float value);
    void SetGlowDisabled() { disableGlow = true; }
    Handle<Object> background() const { return mask->parent(); }

    void OnCreated() override;
    void OnUpdate() override;

private:
    void Glow(bool on);

    Ref<Sprite> normalInnerSprite;
    Handle<Image> gaugeHighlight;
    Tween gaugeGlow;
    bool isFull = false, disableGlow = false;
};
