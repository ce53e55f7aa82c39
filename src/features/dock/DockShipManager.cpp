#include "features/dock/DockShipManager.h"

#include "app/NotificationManager.h"
#include "app/SpriteDirectory.h"
#include "core/CommonUtil.h"
#include "core/records/DockData.h"
#include "engine/base/Fields.h"
#include "features/dock/FarmShip.h"

COMPONENT(DockShipManager, Component)
FIELDS(DockShipManager, farmShips)
HANDLERS(DockShipManager, RefreshFarmShips, RefreshFarmShipState)

void DockShipManager::Init(const Ref<DockData>& dock, bool isPlayerDockOpen) {
    dockData = dock;
    playerDockUnlocked = isPlayerDockOpen;
    RefreshFarmShips();
}
void DockShipManager::RefreshFarmShips() {
    for (int i = 0; i < farmShips.size(); ++i) RefreshFarmShipState(i);
}

void DockShipManager::RefreshFarmShipState(int index) {
    Ref<Ship> ship = dockData->IsDockOpen() ? dockData->GetShip(index) : nullptr;
    farmShips[index]->object.show(bool(ship));
    if (!ship) return;
    if (ship->ShipArrived(CommonUtil::DeviceTime()) && !ship->IsFullyLoaded())
        farmShips[index]->SetStateToWaitingForLoad(ShowsHelpBalloon(*ship));
    else
        ShowTrip(*ship);
}
// On the player's own farm the balloon offers to thank a friend, on others it asks for help.
bool DockShipManager::ShowsHelpBalloon(const Ship& ship) const {
    return dockData->isOtherPlayer ? playerDockUnlocked && ship.IsHelping()
                                   : ship.IsHelpCompleted() && !ship.IsHelpThanked();
}
// Also for a ship that is back with its reward: FarmShip finds out by the clock how far the trip is.
void DockShipManager::ShowTrip(const Ship& ship) const {
    FarmShip::TripData trip{.departureTime = ship.departureTime,
                            .arrivalTime = ship.arrivalTime,
                            .isOwn = !dockData->isOtherPlayer};
    if (Ref<PresentBoxItem> reward = ship.rewardItem)
        trip.rewardSprite =
            SpriteDirectory::Instance()->GetPresentSprite(reward->presentType, reward->presentCode);
    farmShips[ship.index]->SetStateToAway(trip);
    if (!trip.isOwn) return;
    using Type = NotificationManager::NotificationType;
    NotificationManager::Instance()->ReserveNotification(
        ship.index == 0 ? Type::ARRIVED_SHIP_TOP : Type::ARRIVED_SHIP_BOTTOM, ship.arrivalTime);
}
