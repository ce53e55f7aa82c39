#pragma once

#include "core/GameEvent.h"
#include "core/records/DockBuildingStateType.h"
#include "engine/scene/Routine.h"

class FarmDockBuilding;
struct DockData;

// The dock's building, from the locked site to the open pier. Decides what a touch on it, or on a ship, does.
class DockBuildingManager : public Component {
public:
    Handle<FarmDockBuilding> farmDockBuilding;
    Ref<GameEvent> openDockPopupEvent;
    Event<> onDockBuildingOpened;  // the ships are shown from now on

    void Init(const Ref<DockData>& dock, float timeForFirstShipToArrive, bool isPlayerDockOpen);
    DockBuildingStateType GetState() const { return buildingState; }

    void OnTouched();            // the building or a ship was touched
    void OnDeselected();         // the farm has closed its panels and balloons
    void RefreshCanBuildDock();  // after a new level or new land by the sea

    void OnStarted() override;
    void OnUpdate() override;

private:
    void SetState(DockBuildingStateType to);
    void ShowState();
    DockBuildingStateType StateFromData() const;
    // The story that introduces this state, by its id; 0 if there is none or it was told already.
    int IntroductionOf(DockBuildingStateType state) const;
    void AfterIntroduction(const Action<>& goOn);

    void Explain();  // what the player needs before a dock can be built
    void AskToBuild();
    void Build();
    void ShortenBuild(std::int64_t at);
    Routine Open();

    Ref<DockData> dockData;
    float timeForFirstShip = 0;
    bool playerDockOpen = false;  // the visitor has a dock, too: only then can they help here
    DockBuildingStateType buildingState = DockBuildingStateType::INVALID;
    Routine opening;
};
