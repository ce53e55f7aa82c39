#include "ui/popups/CalmStart.h"

#include "engine/base/Fields.h"
#include "engine/base/Frame.h"

COMPONENT(CalmStart, Component)

void CalmStart::OnEnabled() { since = frame.realTime; }

bool CalmStart::Refuses(const Object& tapped, double lastTap) {
    constexpr double SECONDS = 0.5;
    auto start = tapped.above<CalmStart>();
    return start && lastTap <= start->since && frame.realTime - start->since < SECONDS;
}
