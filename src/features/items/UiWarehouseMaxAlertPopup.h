#pragma once

#include "engine/scene/Component.h"

// Marks a UiMovieOrHammerWarehouseExpansionPopup that opened because the warehouse is full, so that
// PopupManager::GetPopup finds it. The service WarehouseAlert opens it.
class UiWarehouseMaxAlertPopup : public Component {};
