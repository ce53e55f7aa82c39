#include "ui/popups/CalmStart.h"

#include "engine/base/Fields.h"
#include "engine/base/Frame.h"

COMPONENT(CalmStart, Component)
FIELDS(CalmStart, seconds, inARow)

void CalmStart::OnEnabled() { since = frame.realTime; }

bool CalmStart::Refuses(const Object& tapped, double lastClick, bool isInARow) {
    auto start = tapped.above<CalmStart>();
    return start && lastClick <= start->since &&
           frame.realTime - start->since < (isInARow ? start->inARow : start->seconds);
}
