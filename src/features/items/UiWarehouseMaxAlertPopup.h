#pragma once

#include "engine/scene/Component.h"

// Lies beside UiMovieOrHammerWarehouseExpansionPopup when that opened because nothing more fits into the
// warehouse. The service WarehouseAlert opens it; PopupManager::GetPopup tells whether it is open.
class UiWarehouseMaxAlertPopup : public Component {};
