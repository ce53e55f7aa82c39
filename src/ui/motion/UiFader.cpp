#include "ui/motion/UiFader.h"

#include "engine/base/Fields.h"
#include "engine/draw/Drawing.h"

COMPONENT(UiFader, Component)
FIELDS(UiFader, fadeTime, graphic)

void UiFader::ResetSequence() {
    sequence.stop();
    graphic->color.a = 1;
    sequence = tween().to(graphic, &Drawing::color, onlyAlpha(0), fadeTime).repeat(0, true);
}
