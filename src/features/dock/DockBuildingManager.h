#pragma once

#include "core/GameEvent.h"
#include "core/records/DockBuildingStateType.h"
#include "engine/scene/Routine.h"

class FarmDockBuilding;
struct DockData;

// The pier, from the lock on its site to the day when it is opened. It says what a touch does there, also one
// of a ship.
class DockBuildingManager : public Component {
public:
    Handle<FarmDockBuilding> farmDockBuilding;
    Ref<GameEvent> openDockPopupEvent;
    Event<> onDockBuildingOpened;  // ships may come

    void Init(const Ref<DockData>& dock, float timeForFirstShipToArrive, bool isPlayerDockOpen);
    DockBuildingStateType GetState() const { return buildingState; }

    void OnTouched();            // the building or a ship
    void OnDeselected();         // something else on the farm was touched
    void RefreshCanBuildDock();  // the player has come further, or bought land by the sea

    void OnStarted() override;
    void OnUpdate() override;

private:
    void SetState(DockBuildingStateType to);
    void ShowState();
    DockBuildingStateType StateFromData() const;
    int IntroductionOf(DockBuildingStateType state) const;  // its story; 0: there is none, or it was told
    void AfterIntroduction(const Action<>& goOn);

    void Explain();  // what a dock takes
    void AskToBuild();
    void Build();
    void ShortenBuild(std::int64_t at);
    Routine Open();

    Ref<DockData> dockData;
    float timeForFirstShip = 0;
    bool playerDockOpen = false;
    DockBuildingStateType buildingState = DockBuildingStateType::INVALID;
    Routine opening;
};
