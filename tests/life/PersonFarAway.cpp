// What lies behind the first land: the dock by the sea, and the garden in the woods.
#include "Person.h"
#include "core/records/DockData.h"
#include "core/records/SecretGardenData.h"
#include "core/tables/SettingHolder.h"
#include "engine/robot/Eye.h"
#include "farm/touch/FarmEvent.h"
#include "features/dock/DockBuildingManager.h"
#include "features/dock/DockManagers.h"
#include "features/dock/FarmDockBuilding.h"
#include "features/garden/WaterfallArea.h"

// ---- By the sea
using DockState = DockBuildingStateType;
static Handle<DockBuildingManager> dock() {
    return FarmEvent::Instance->object.below<DockManagers>()->buildingManager;
}
void Person::TouchDock() {
    GoBack();
    LookAt(dock()->farmDockBuilding->object.world());
    Tap(screenPlace(dock()->farmDockBuilding->object));
    Run(0.5f);
}

bool Person::BuildDock() {
    constexpr int RESERVE = 150;  // for seeds
    if (dock()->GetState() != DockState::UNBUILT ||
        UserDataManager::GetCoin() < SettingHolder::INSTANCE->GetDockBuildCost() + RESERVE)
        return false;
    TouchDock();
    Touch("UiDockConfirmPopup/BtnYes");
    Did("building the dock");
    return true;
}
bool Person::OpenDock() {
    constexpr float FIRST_SHIP = 12;
    if (dock()->GetState() != DockState::WAITING_TO_OPEN) return false;
    TouchDock();
    Run(FIRST_SHIP);
    Did("the dock");
    return true;
}
bool Person::LoadShip() {
    int crate = NextCrate();
    if (crate < 0) return false;
    TouchDock();
    Touch("Ship0/Compartments/Compartment" + std::to_string(crate));
    Touch("DockPopupCompartmentMenu/LoadShipCompartmentBtn");
    Run(3);
    GoBack();
    Did("loading a ship");
    return true;
}
// That can be filled; -1: there is none.
int Person::NextCrate() {
    Ref<Ship> ship = GameData::INSTANCE->dockData->GetShip(0);
    if (!ship || ship->IsFullyLoaded() || !ship->ShipArrived(Now())) return -1;
    return ship->items.indexOf(ship->items.find([](const Ref<ShipItem>& crate) {
        return !crate->loaded && UserDataManager::IsSufficientUseItemNum(crate->itemId, crate->itemCount);
    }));
}
bool Person::UnloadShip() {
    Ref<Ship> ship = GameData::INSTANCE->dockData->GetShip(0);
    if (!ship || !ship->IsFullyLoaded() || !ship->ShipArrived(Now())) return false;
    TouchDock();
    Touch("Ship0/BloomingPopup");
    Did("a ship's present");
    return true;
}

// ---- In the woods
bool Person::GoToGarden() {
    if (diary.Knows("the secret garden") || WaterfallArea::IsSecretFieldLocked()) return false;
    GoBack();
    LookAt(WaterfallArea::Instance->object.world());
    Touch("Waterfall");
    Touch("SecretField");
    Run(1);
    Sweep({screenPlace(*See("Seed94101")), screenPlace(*See("SecretField/Ground"))});
    Touch("SelectFertiliserCostDialogPopup/NotUse");
    Run(1);
    Touch("SecretField");
    Touch("Commands/Talk");
    Run(3);
    GoBack();
    Did("the secret garden");
    return true;
}
