#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

class DockPopup;
struct DockData;

// Opens the harbour of a farm and does there what the player asks for. On another player's farm it is that
// player's harbour, where only the crate that asks for help can be filled.
class DockPopupManager : public Component {
public:
    // With the ship's index: it sets out, is back sooner, was unloaded, has come new, or its call for help
    // has ended or was thanked for.
    Event<int> onShipChanged;
    // With the indexes of ship and compartment.
    Event<int, int> onShipItemHelpRequested;
    Event<int, int> onShipHelpRequestedItemLoaded;  // by a friend or by the owner

    void Init(const Ref<DockData>& dockData, float timeForSecondShipToArrive);
    void OnEventOpenDockPopup();
    bool IsDockPopupOpen() const { return bool(popup); }

private:
    Ref<DockData> dockData;
    float timeForSecondShipToArrive = 5;
    Handle<DockPopup> popup;
};
