#include "app/AttributionManager.h"

#include "app/services/AttributionService.h"
#include "core/tables/LevelHolder.h"
#include "core/tables/ProductionBaseHolder.h"
#include "core/tables/WarehouseHolder.h"
#include "engine/base/Log.h"

void AttributionManager::Send(const std::string& name) {
    logInfo("Attribution event " + name);
    service<AttributionService>().SendEvent(name, {});
}

void AttributionManager::SendCheckAttributionVersionEvent() {
    Send("af_version_check_at_login_event_" + service<AttributionService>().Version());
}

void AttributionManager::SendLevelAchievedEvent(int level) {
    Map<std::string, std::string> values;
    values.set("af_level", std::to_string(level));
    service<AttributionService>().SendEvent("af_level_achieved", values);
}

void AttributionManager::SendOriginalLevelupEventIfNecessary(int level) {
    if (ShouldSendOriginalLevelupEvent(level)) Send("af_level_" + std::to_string(level));
}

void AttributionManager::SendExpandWarehouseEventIfNecessary(int level, int capacityWithoutVideos) {
    if (ShouldSendExpandWarehouseEvent(level, capacityWithoutVideos))
        Send("af_expand_storage" + std::to_string(capacityWithoutVideos));
}

// Level 5, every tenth level, and those that bring a production facility.
bool AttributionManager::ShouldSendOriginalLevelupEvent(int level) {
    if (level == 5 || level % 10 == 0) return true;
    Ref<Level> row = LevelHolder::INSTANCE->FindById(level);
    return row && row->lvup_deco && ProductionBaseHolder::INSTANCE->FindById(row->lvup_deco);
}

// The first extension, and those that take the capacity to or past another hundred, up to 1000.
bool AttributionManager::ShouldSendExpandWarehouseEvent(int level, int capacityWithoutVideos) {
    constexpr int LAST_CAPACITY = 1099;
    Ref<Warehouse> row = WarehouseHolder::INSTANCE->FindById(level);
    if (!row) return false;
    if (level == 1) return true;
    return capacityWithoutVideos <= LAST_CAPACITY &&
           capacityWithoutVideos / 100 != (capacityWithoutVideos - row->capacity) / 100;
}
