#include "features/items/UiWarehouseMaxAlertPopup.h"

#include "engine/base/Fields.h"

COMPONENT(UiWarehouseMaxAlertPopup, Component)
