#pragma once

#include "core/GameEvent.h"
#include "engine/scene/Component.h"

// While the main scene exists, asks the server regularly what has changed. The answer names the latest ids:
// if some are new, the features concerned fetch their data again. Only today's likes come with the answer.
class SyncManager : public Component {
public:
    Ref<GameEventIntInt> refreshLimitedShopEvent;  // with the id of the new line-up, and -1
    Ref<GameEventIntInt> refreshDailyShopEvent;
    Ref<GameEventIntInt> refreshVirtualCurrencyLimitedShopEvent;

    void OnEventSyncWithServer() { triggerSync = true; }  // asks as soon as NetworkManager's queue is empty

    void OnCreated() override;
    void OnUpdate() override;

private:
    void Poll();
    void Process();
    std::int64_t nextSyncTime = 0;
    bool triggerSync = false;
};
