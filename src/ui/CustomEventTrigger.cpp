#include "ui/CustomEventTrigger.h"

#include "engine/base/Fields.h"

COMPONENT(CustomEventTrigger, Touchable)
FIELDS(CustomEventTrigger, m_isMultiTapEnabled)

void CustomEventTrigger::OnTouch(Kind kind, Pointer& pointer) {
    if (m_isMultiTapEnabled || touchCount() < 2) Touchable::OnTouch(kind, pointer);
}
