#include "features/social/VisitsBegin.h"

#include "engine/base/Fields.h"

COMPONENT(VisitsBegin, Component)
