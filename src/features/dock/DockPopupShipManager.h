#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Routine.h"

class DockPopupShip;
struct DockData;
struct Ship;

// Decides what a ship's part of the harbour shows, by the ship's record and the clock.
class DockPopupShipManager : public Component {
public:
    enum class State {
        INVALID = -1,
        LOCKED_CAN_UNLOCK,
        LOCKED_CANT_UNLOCK,
        LOCKED_OTHER_PLAYER,  // an empty pier
        DEPARTING,
        AWAY,
        ARRIVING,
        ARRIVED,  // with its reward
        WAITING_FOR_LOAD
    };
    Event<> onJourneyShortened;

    void Init(const Ref<DockData>& dockData, int index);
    void RefreshShipState() { RefreshShipState(false); }  // after the ship has changed
    void SetOut();  // lets the full ship depart when its last crate has closed
    State GetState() const { return state; }
    Handle<DockPopupShip> GetView() const;

    void OnUpdate() override;

private:
    void RefreshShipState(bool firstTime);
    State FindState() const;
    float FindProgress() const;  // of departing or arriving, 0 to 1
    void Show();
    void ShowAway(const Ship& ship);
    Routine ChangeScene();
    Routine AwaitLastCrate();
    void OnShortenTrip(std::int64_t shortenedAt);

    Ref<DockData> dockData;
    int index = 0;
    State state = State::INVALID;
    Routine changing;
};
