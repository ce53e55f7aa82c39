#include "ui/popups/CalmStart.h"

#include "engine/base/Fields.h"
#include "engine/base/Frame.h"

COMPONENT(CalmStart, Component)
FIELDS(CalmStart, isWeighty)

void CalmStart::OnEnabled() { since = frame.realTime; }

bool CalmStart::Refuses(double lastClick, bool isInARow) const {
    constexpr double A_MOMENT = 0.4, AWAKE = 2;
    return lastClick <= since && frame.realTime - since < (isWeighty && isInARow ? AWAKE : A_MOMENT);
}
