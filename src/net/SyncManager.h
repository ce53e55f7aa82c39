#pragma once

#include "core/GameEvent.h"
#include "engine/scene/Component.h"

// Asks the server for news now and then, while the main scene is there. Nothing is fetched here: a feature
// whose news it is gets told, and fetches it.
class SyncManager : public Component {
public:
    Ref<GameEventIntInt> refreshLimitedShopEvent;  // with the id of the new line-up, and -1
    Ref<GameEventIntInt> refreshDailyShopEvent;
    Ref<GameEventIntInt> refreshVirtualCurrencyLimitedShopEvent;

    void OnEventSyncWithServer() { triggerSync = true; }  // somebody can't wait

    void OnCreated() override;
    void OnUpdate() override;

private:
    void Poll();
    void Process();
    std::int64_t nextSyncTime = 0;
    bool triggerSync = false;
};
