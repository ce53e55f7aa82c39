#include "features/dock/DockPopupManager.h"

#include "core/records/DockData.h"
#include "engine/base/Fields.h"
#include "features/dock/DockPopup.h"
#include "ui/popups/PopupManager.h"

COMPONENT(DockPopupManager, Component)
FIELDS(DockPopupManager, onShipChanged, onShipItemHelpRequested, onShipHelpRequestedItemLoaded)
HANDLERS(DockPopupManager, OnEventOpenDockPopup)

void DockPopupManager::Init(const Ref<DockData>& dock, float secondsForSecondShip) {
    dockData = dock;
    timeForSecondShipToArrive = secondsForSecondShip;
}

void DockPopupManager::OnEventOpenDockPopup() {
    if (!popup) popup = PopupManager::Instance()->CreatePopup<DockPopup>(true);
}
