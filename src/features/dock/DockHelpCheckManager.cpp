#include "features/dock/DockHelpCheckManager.h"

#include <algorithm>

#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/records/DockData.h"
#include "core/records/SessionData.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"
#include "features/dock/DockPopupManager.h"
#include "net/DockModule.h"

COMPONENT(DockHelpCheckManager, Component)
FIELDS(DockHelpCheckManager, onPlayerShipHelped)

static std::int64_t syncTimeInterval() {
    int minutes = setting("dock_sync_time_interval_mins");
    return std::max(minutes, 1) * std::int64_t(60000);
}

void DockHelpCheckManager::Init(const Ref<DockData>& dock, const Handle<DockPopupManager>& popup) {
    dockData = dock;
    dockPopupManager = popup;
}

bool DockHelpCheckManager::IsHelpOpen() const {
    for (const Ref<Ship>& ship : dockData->ships)
        for (const Ref<ShipItem>& item : ship->items)
            if (item->IsHelpRequestedAndIncompleteAndNotLoaded()) return true;
    return false;
}

// The first check comes a whole interval after the request for help or, if the request is older, after the
// start of the game.
void DockHelpCheckManager::OnUpdate() {
    if (answered && !dockPopupManager->IsDockPopupOpen()) TakeHelp(*std::exchange(answered, nullptr));
    if (isAsking || answered) return;
    std::int64_t now = CommonUtil::DeviceTime();
    if (!nextSyncTime || !IsHelpOpen())
        nextSyncTime = now + syncTimeInterval();
    else if (now >= nextSyncTime)
        Ask();
}
void DockHelpCheckManager::Ask() {
    isAsking = true;
    auto finish = [this] {
        isAsking = false;
        nextSyncTime = CommonUtil::DeviceTime() + syncTimeInterval();
    };
    NetworkManager::Instance()->dockModule->Show().Then(
        {{this,
          [this, finish] {
              answered = std::exchange(GameData::INSTANCE->sessionData->showDockDataResponse, nullptr);
              finish();
          }},
         {this, [finish](int, int) { finish(); }}});
}

// By now the player may have filled the crate alone, or asked for help on the ship's next trip: then the
// answer is ignored.
void DockHelpCheckManager::TakeHelp(const DockData& from) {
    bool isHelped = false;
    for (const Ref<Ship>& ship : dockData->ships) {
        Ref<Ship> there = from.GetShip(ship->index);
        if (!there || there->departureCount != ship->departureCount) continue;
        for (const Ref<ShipItem>& filled : there->items) {
            Ref<ShipItem> own = ship->GetShipItem(filled->index);
            if (!filled->helpCompleted || !own || !own->IsHelpRequestedAndIncompleteAndNotLoaded()) continue;
            ship->ReplaceShipItem(filled);
            isHelped = true;
        }
    }
    if (isHelped) onPlayerShipHelped.raise();
}
