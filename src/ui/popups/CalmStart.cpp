#include "ui/popups/CalmStart.h"

#include "engine/base/Fields.h"
#include "engine/base/Frame.h"

COMPONENT(CalmStart, Component)
FIELDS(CalmStart, seconds)

void CalmStart::OnEnabled() { since = frame.realTime; }

bool CalmStart::Refuses(const Object& tapped, double lastTap) {
    auto start = tapped.above<CalmStart>();
    return start && lastTap <= start->since && frame.realTime - start->since < start->seconds;
}
