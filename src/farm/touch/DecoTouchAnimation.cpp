#include "farm/touch/DecoTouchAnimation.h"

#include "app/SEManager.h"
#include "engine/base/Fields.h"
#include "farm/touch/TouchHop.h"

COMPONENT(DecoTouchAnimation, Component)
FIELDS(DecoTouchAnimation, targetObject, decoSize, decoSizeJumpFactor, scaleFactor, speed, soundEffect)

void DecoTouchAnimation::Play() {
    if (hop.running()) return;
    hop = touchHop(targetObject, float(decoSize * decoSizeJumpFactor), scaleFactor, speed);
    SEManager::Play(soundEffect);
}
