#include "ui/controls/UiGauge.h"

#include <algorithm>

#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/scene/Templates.h"

COMPONENT(UiGauge, Component)
FIELDS(UiGauge, fillMethod, glowTime, glowWaitTime, gauge, mask, fullInnerSprite, highlightInnerSprite,
       fillPercent)
NAMES(UiGauge::FillMethod, Horizontal, Vertical)

static void cover(Object& what, Vec2 part) {
    what.anchorMin = {0, 0};
    what.anchorMax = part;
    what.position = what.size = {};
}

void UiGauge::OnCreated() {
    normalInnerSprite = gauge->sprite;
    if (highlightInnerSprite) {
        gaugeHighlight = instantiate(gauge, gauge->object.parent(), hidden);
        gaugeHighlight->sprite = highlightInnerSprite;
        cover(gaugeHighlight->object, {1, 1});
    }
    SetValue(fillPercent);
}

void UiGauge::SetValue(float value) {
    fillPercent = std::clamp(value, 0.f, 1.f);
    isFull = value >= 1;
    cover(*mask, fillMethod == FillMethod::Horizontal ? Vec2{fillPercent, 1} : Vec2{1, fillPercent});
    if (fullInnerSprite) gauge->sprite = isFull ? fullInnerSprite : normalInnerSprite;
}

void UiGauge::OnUpdate() {
    if (!gaugeHighlight) return;
    bool glows = isFull && !disableGlow;
    if (glows != gaugeGlow.running()) Glow(glows);
}

void UiGauge::Glow(bool on) {
    gaugeHighlight->object.show(on);
    gaugeGlow.stop();
    if (!on) return;
    gaugeHighlight->color.a = 0;
    gaugeGlow = tween()
                    .to(gaugeHighlight, &Drawing::color, onlyAlpha(1), glowTime)
                    .to(gaugeHighlight, &Drawing::color, onlyAlpha(0), glowTime)
                    .wait(glowWaitTime)
                    .repeat();
}
