#include "features/dock/DockManagers.h"

#include "engine/base/Fields.h"
#include "features/dock/DockBuildingManager.h"
#include "features/dock/DockHelpCheckManager.h"
#include "features/dock/DockPopupManager.h"
#include "features/dock/DockShipManager.h"

COMPONENT(DockManagers, Component)
FIELDS(DockManagers, timeForFirstShipToArrive, timeForSecondShipToArrive, popupManager, buildingManager,
       shipManager, helpCheckManager)

void DockManagers::Init(const Ref<DockData>& dock, bool isPlayerDockOpen) {
    if (std::exchange(initialised, true)) return;
    popupManager->Init(dock, timeForSecondShipToArrive);
    buildingManager->Init(dock, timeForFirstShipToArrive, isPlayerDockOpen);
    shipManager->Init(dock, isPlayerDockOpen);
    if (helpCheckManager) helpCheckManager->Init(dock, popupManager);
    object.show();
}
void DockManagers::OnEventSetPlayerDockManagersActive(bool value) { object.show(value && initialised); }
