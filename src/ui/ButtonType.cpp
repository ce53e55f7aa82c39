#include "ui/ButtonType.h"

#include "engine/base/Fields.h"

NAMES(ButtonType, NONE, OK, CANCEL)

void PlayButtonSE(ButtonType) {}
