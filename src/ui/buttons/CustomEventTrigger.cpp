#include "ui/buttons/CustomEventTrigger.h"

#include "engine/base/Fields.h"

COMPONENT(CustomEventTrigger, Touchable)
FIELDS(CustomEventTrigger, isMultiTapEnabled)

void CustomEventTrigger::OnTouch(Kind kind, Pointer& pointer) {
    if (isMultiTapEnabled || touchCount() < 2) Touchable::OnTouch(kind, pointer);
}
