#include "ui/controls/UiTimerGauge.h"

#include "engine/base/Fields.h"

COMPONENT(UiTimerGauge, Component)
FIELDS(UiTimerGauge, timeProgress)
