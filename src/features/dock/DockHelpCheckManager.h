#pragma once

#include <cstdint>

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

class DockPopupManager;
struct DockData;

// Learns of friends who have filled what the player's ships asked for. While such a wish is open, it asks the
// server every few minutes; what it hears waits until the dock's popup is closed.
class DockHelpCheckManager : public Component {
public:
    Event<> onPlayerShipHelped;

    void Init(const Ref<DockData>& dock, const Handle<DockPopupManager>& popup);
    void OnUpdate() override;

private:
    bool IsHelpOpen() const;
    void Ask();
    void TakeHelp(const DockData& from);

    Ref<DockData> dockData, answered;
    Handle<DockPopupManager> dockPopupManager;
    std::int64_t nextSyncTime = 0;
    bool isAsking = false;
};
