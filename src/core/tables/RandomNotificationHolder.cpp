#include "core/tables/RandomNotificationHolder.h"

#include "core/UserDataManager.h"
#include "engine/base/Fields.h"
#include "engine/base/Random.h"

FIELDS(RandomNotification, id, type, variation, requires_hazmo)
FIELDS(RandomNotificationHolder, rows)

int RandomNotificationHolder::GetRandomVariation(int type) const {
    bool hazmoIsHere = UserDataManager::ExistsHazmoInFarm();
    List<int> usable;
    for (const Ref<RandomNotification>& row : types.Get(type))
        if (hazmoIsHere || !row->requires_hazmo) usable.add(row->variation);
    return usable.size() ? usable[randomInt(0, usable.size())] : 0;
}

void RandomNotificationHolder::AfterLoadProcess() {
    KeepRows([](const RandomNotification& row) { return row.id != 0; });
    IndexById();
    types = GroupBy(&RandomNotification::type);
}
