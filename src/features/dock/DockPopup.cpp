#include "features/dock/DockPopup.h"

#include "engine/base/Fields.h"

COMPONENT(DockPopup, Component)
FIELDS(DockPopup)
