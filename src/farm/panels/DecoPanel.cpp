#include "farm/panels/DecoPanel.h"

#include "engine/base/Fields.h"
#include "farm/touch/FarmEvent.h"

COMPONENT(DecoPanel, Component)
HANDLERS(DecoPanel, Close)

void DecoPanel::Close() { FarmEvent::Instance->Deselect(); }
