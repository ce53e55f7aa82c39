#pragma once

#include "engine/scene/Component.h"

class FarmShip;
struct DockData;
struct Ship;

// Shows the ships of a dock on its farm, as their records say.
class DockShipManager : public Component {
public:
    List<Handle<FarmShip>> farmShips;

    void Init(const Ref<DockData>& dock, bool isPlayerDockOpen);
    void RefreshFarmShips();
    void RefreshFarmShipState(int index);

private:
    bool ShowsHelpBalloon(const Ship& ship) const;
    void ShowTrip(const Ship& ship) const;

    Ref<DockData> dockData;
    bool playerDockUnlocked = false;
};
