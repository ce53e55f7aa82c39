/*
 * Turns a ship's record and the device clock into one state and has the DockPopupShip on the same
 * object show it. FindState works the state out afresh, RefreshShipState compares it with the last
 * one, and Show picks the view's method for it. During a trip OnUpdate polls for the next state;
 * at other times a caller has to ask for a refresh after changing the record. Some changes go
 * through ChangeScene, which swaps the picture while the foreground covers it.
 */
#include "features/dock/DockPopupShipManager.h"

#include "app/NotificationManager.h"
#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/records/DockData.h"
#include "engine/base/Fields.h"
#include "features/dock/DockPopupShip.h"
#include "net/DockModule.h"

COMPONENT(DockPopupShipManager, Component)
FIELDS(DockPopupShipManager)

void DockPopupShipManager::Init(const Ref<DockData>& dock, int shipIndex) {
    dockData = dock;
    index = shipIndex;
    RefreshShipState(true);
}

Handle<DockPopupShip> DockPopupShipManager::GetView() const { return object.get<DockPopupShip>(); }

// ---- The state
static int secondsBetween(std::int64_t from, std::int64_t to) { return int((to - from) / 1000); }

// Times are in milliseconds and cut to whole seconds: with a movement of 8, a ship is departing
// until 8 s have passed, and arriving once less than 8 s are left. Departing is tested first, so a
// trip of 12 s departs for 8 s and then starts arriving with 4 s to go, halfway through that
// movement.
DockPopupShipManager::State DockPopupShipManager::FindState() const {
    Ref<Ship> ship = dockData->GetShip(index);
    std::int64_t now = CommonUtil::DeviceTime();
    if (!ship)
        return dockData->isOtherPlayer ? State::LOCKED_OTHER_PLAYER
               : UserDataManager::IsLevelForSecondShip(UserDataManager::GetLevel())
                   ? State::LOCKED_CAN_UNLOCK
                   : State::LOCKED_CANT_UNLOCK;
    if (ship->ShipArrived(now)) return ship->IsFullyLoaded() ? State::ARRIVED : State::WAITING_FOR_LOAD;
    float movement = GetView()->shipMovementAnimationDuration;
    return secondsBetween(ship->departureTime, now) < movement ? State::DEPARTING
           : secondsBetween(now, ship->arrivalTime) < movement ? State::ARRIVING
                                                               : State::AWAY;
}

// Call it only while departing or arriving, when there is a ship. With a movement of 8, a ship
// that left 2 s ago is at 0.25, and one that is due in 2 s is at 0.75.
float DockPopupShipManager::FindProgress() const {
    const Ship& ship = *dockData->GetShip(index);
    std::int64_t now = CommonUtil::DeviceTime();
    float movement = GetView()->shipMovementAnimationDuration;
    return state == State::DEPARTING ? float(secondsBetween(ship.departureTime, now)) / movement
                                     : 1 - float(secondsBetween(now, ship.arrivalTime)) / movement;
}

// ---- Changes of the state
void DockPopupShipManager::OnUpdate() {
    // A scene change in progress must finish first, or this would start another one or show a
    // state before the cover has closed.
    if (changing.running()) return;
    if (state == State::DEPARTING || state == State::AWAY || state == State::ARRIVING) RefreshShipState();
}

// While a ship is being loaded its state stays the same, but its crates change: it is always shown anew.
void DockPopupShipManager::RefreshShipState(bool firstTime) {
    State next = FindState();
    if (next == state && next != State::WAITING_FOR_LOAD) return;
    // The cover is for a ship that comes to be loaded or sets out. The first display and a mere
    // change of crates appear at once, as do the steps of a trip, such as from departing to away.
    bool isCovered = !firstTime && next != state;
    isCovered &= next == State::WAITING_FOR_LOAD || next == State::DEPARTING;
    state = next;
    if (isCovered)
        changing = start(ChangeScene());
    else
        Show();
}

void DockPopupShipManager::SetOut() { changing = start(AwaitLastCrate()); }
Routine DockPopupShipManager::AwaitLastCrate() {
    // Keeps `changing` busy while the crates close, so OnUpdate stays out of the way. The state is
    // looked up only after the wait, since time has passed by then.
    co_await until([this] { return !GetView()->AreAnyCompartmentsAnimating(); });
    state = FindState();
    co_await ChangeScene();
}

Routine DockPopupShipManager::ChangeScene() {
    co_await GetView()->FadeInForeground();
    Show();
    co_await GetView()->FadeOutForeground();
}

// ---- Showing the state
void DockPopupShipManager::Show() {
    DockPopupShip& view = *GetView();
    Ref<Ship> ship = dockData->GetShip(index);
    bool isAlone = !dockData->IsShipUnlocked(1);
    // The ship is null in the locked states, so only the cases that FindState reaches with a ship
    // may dereference it.
    switch (state) {
        case State::LOCKED_CAN_UNLOCK: return view.LockOkUnlock(UserDataManager::GetSecondShipCost());
        case State::LOCKED_CANT_UNLOCK:
            return view.LockNoUnlock(UserDataManager::GetSecondShipLevel(),
                                     UserDataManager::GetSecondShipCost());
        case State::DEPARTING: return view.ShipDeparting(FindProgress());
        case State::ARRIVING: return view.ShipArriving(FindProgress());
        case State::AWAY: return ShowAway(*ship);
        case State::ARRIVED:
            view.ArrivedShip();
            if (!dockData->isOtherPlayer && ship->rewardItem) view.ShowReward(*ship->rewardItem);
            return;
        case State::WAITING_FOR_LOAD:
            ship->usingFakeArrivalTime = false;  // the next trip gets its times from the server
            view.WaitingForLoad(*ship, dockData->isOtherPlayer);
            // Bramblo is on the first ship, Minzeli and Peepwick on the second, or all on the only one.
            return view.SetCharactersActive(!index, isAlone || index, isAlone || index);
        default: return view.Default();
    }
}

void DockPopupShipManager::ShowAway(const Ship& ship) {
    GetView()->ShipAway(ship);
    // The button works from the arrival time, so it is offered only on the player's own dock and
    // not while that time is marked as fake.
    if (dockData->isOtherPlayer || ship.usingFakeArrivalTime) return;
    TimeShorten::InitData hurry;
    hurry.shortenData.unlockTime = ship.arrivalTime;
    hurry.shortenData.SetUnlocked = {
        this, [this](int, std::int64_t shortenedAt, int) { OnShortenTrip(shortenedAt); }};
    GetView()->ShowShortenButton(hurry);
}

void DockPopupShipManager::OnShortenTrip(std::int64_t shortenedAt) {
    // The record changes first, so that the next FindState and the listeners at the end already
    // see the new arrival. The notification goes because it was reserved for the old time.
    dockData->GetShip(index)->arrivalTime = shortenedAt;
    NetworkManager::Instance()->dockModule->ShortenShipTrip(index, shortenedAt);
    NotificationManager::Instance()->RemoveNotification(
        index ? NotificationManager::NotificationType::ARRIVED_SHIP_BOTTOM
              : NotificationManager::NotificationType::ARRIVED_SHIP_TOP);
    onJourneyShortened.raise();
}
