#pragma once

#include "engine/scene/Component.h"

class DockBuildingManager;
class DockHelpCheckManager;
class DockPopupManager;
class DockShipManager;
struct DockData;

// The dock of one farm: the player's own, or the one that is being visited. Hidden until Init() brings its
// data.
class DockManagers : public Component {
public:
    // Seconds that a new ship takes to come for the first time.
    float timeForFirstShipToArrive = 10, timeForSecondShipToArrive = 5;
    Handle<DockPopupManager> popupManager;
    Handle<DockBuildingManager> buildingManager;
    Handle<DockShipManager> shipManager;
    Handle<DockHelpCheckManager> helpCheckManager;  // on the player's own farm only

    // Only the first call has an effect. `isPlayerDockOpen`: only players who have a dock can help others
    // with theirs.
    void Init(const Ref<DockData>& dock, bool isPlayerDockOpen);
    // Hides the player's own dock while another farm is shown.
    void OnEventSetPlayerDockManagersActive(bool value);

private:
    bool initialised = false;
};
