#include "ui/buttons/ButtonPlaySE.h"

#include "engine/base/Fields.h"

COMPONENT(ButtonPlaySE, Component)
FIELDS(ButtonPlaySE, buttonType)
HANDLERS(ButtonPlaySE, PlaySE)
