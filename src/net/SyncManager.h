#pragma once

#include "core/GameEvent.h"
#include "engine/scene/Component.h"

// While the main scene exists, asks the server regularly what has changed. It only tells the features
// concerned, which then fetch their own data.
class SyncManager : public Component {
public:
    Ref<GameEventIntInt> refreshLimitedShopEvent;  // with the id of the new line-up, and -1
    Ref<GameEventIntInt> refreshDailyShopEvent;
    Ref<GameEventIntInt> refreshVirtualCurrencyLimitedShopEvent;

    void OnEventSyncWithServer() { triggerSync = true; }  // asks in the next frame

    void OnCreated() override;
    void OnUpdate() override;

private:
    void Poll();
    void Process();
    std::int64_t nextSyncTime = 0;
    bool triggerSync = false;
};
