#include "ui/UiGroupName.h"

#include "engine/base/Fields.h"

COMPONENT(UiGroupName, Component)
FIELDS(UiGroupName, textArea)
