#include "farm/LongTouchGauge.h"

#include <algorithm>

#include "engine/base/Fields.h"

COMPONENT(LongTouchGauge, Component)
FIELDS(LongTouchGauge, fill)

void LongTouchGauge::SetValue(float part) { fill->anchorMax.x = std::clamp(part, 0.f, 1.f); }
