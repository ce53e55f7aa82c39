#pragma once

#include <cstdint>

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

class DockPopupManager;
struct DockData;

// Finds out when friends have filled a crate for which the player had asked for help. While such a request is
// open, it asks the server every few minutes; the answer is used once the dock's popup is closed.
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
