// The dock by the sea, and the garden in the woods.
#include "Person.h"
#include "core/records/DockData.h"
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
    constexpr int RESERVE = 150;  // coins that are kept for seeds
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
bool Person::BuyShip() {
    const DockData& harbour = *GameData::INSTANCE->dockData;
    if (!harbour.ships.size() || harbour.GetShip(1) ||
        UserDataManager::GetLevel() < SettingHolder::INSTANCE->FindValueByKey("ship_add_unlock_lv1") ||
        UserDataManager::GetCoin() < SettingHolder::INSTANCE->FindValueByKey("ship_add_cost1"))
        return false;
    TouchDock();
    Touch("Ship1/Lock/UnlockButton");
    Touch("UiDockConfirmPopup/BtnYes");
    Run(3);
    GoBack();
    Did("the second ship");
    return true;
}
bool Person::LoadShip() {
    for (const Ref<Ship>& ship : GameData::INSTANCE->dockData->ships) {
        int crate = NextCrate(*ship);
        if (crate < 0) continue;
        TouchDock();
        Touch("Ship" + std::to_string(ship->index) + "/Compartments/Compartment" + std::to_string(crate));
        Touch("DockPopupCompartmentMenu/LoadShipCompartmentBtn");
        Run(3);
        GoBack();
        Did("loading a ship");
        return true;
    }
    return false;
}
// The index of a crate that can be filled; -1: none.
int Person::NextCrate(const Ship& ship) {
    if (ship.IsFullyLoaded() || !ship.ShipArrived(Now())) return -1;
    return ship.items.indexOf(ship.items.find([](const Ref<ShipItem>& crate) {
        return !crate->loaded && UserDataManager::IsSufficientUseItemNum(crate->itemId, crate->itemCount);
    }));
}
bool Person::UnloadShip() {
    for (const Ref<Ship>& ship : GameData::INSTANCE->dockData->ships) {
        if (!ship->IsFullyLoaded() || !ship->ShipArrived(Now())) continue;
        TouchDock();
        Touch("Ship" + std::to_string(ship->index) + "/BloomingPopup");
        Did("a ship's present");
        return true;
    }
    return false;
}

// ---- In the woods
bool Person::GoToGarden() {
    if (diary.Knows("the secret garden") || WaterfallArea::IsSecretFieldLocked()) return false;
    GoBack();
    LookAt(WaterfallArea::Instance->object.world());
    Touch("Waterfall");
    Touch("SecretField");
    Run(1);
    Sweep({PlaceOf("Seed94101"), PlaceOf("SecretField/Ground")});
    Touch("SelectFertiliserCostDialogPopup/NotUse");
    Run(1);
    Touch("SecretField");
    Touch("Commands/Talk");
    Run(3);
    GoBack();
    Did("the secret garden");
    return true;
}
