#pragma once

#include "engine/scene/Component.h"

// On the same object as a UiMovieOrHammerWarehouseExpansionPopup that opened because nothing more fits into
// the warehouse, so that PopupManager::GetPopup finds it. The service WarehouseAlert opens it.
class UiWarehouseMaxAlertPopup : public Component {};
