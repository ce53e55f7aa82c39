#include "farm/DecoPanel.h"

#include "engine/base/Fields.h"

COMPONENT(DecoPanel, Component)
