#pragma once

#include "engine/scene/Component.h"

class DockBuildingManager;
class DockHelpCheckManager;
class DockPopupManager;
class DockShipManager;
struct DockData;

// The dock of one farm, hidden until it gets its records: the player's own, or those of the farm being
// visited.
class DockManagers : public Component {
public:
    float timeForFirstShipToArrive = 10, timeForSecondShipToArrive = 5;  // seconds, when they are new
    Handle<DockPopupManager> popupManager;
    Handle<DockBuildingManager> buildingManager;
    Handle<DockShipManager> shipManager;
    Handle<DockHelpCheckManager> helpCheckManager;  // on the player's own farm only

    // The first call counts. `isPlayerDockOpen`: only who has a dock can help others with theirs.
    void Init(const Ref<DockData>& dock, bool isPlayerDockOpen);
    // The player's own dock makes room while another farm is shown.
    void OnEventSetPlayerDockManagersActive(bool value);

private:
    bool initialised = false;
};
