#include "core/tables/RandomNotificationHolder.h"

#include "core/UserDataManager.h"
#include "engine/base/Fields.h"
#include "engine/base/Random.h"

FIELDS(RandomNotification, id, type, variation, requires_hazmo)
FIELDS(RandomNotificationHolder, rows)

void RandomNotificationHolder::AfterLoadProcess() {
    KeepRows([](const RandomNotification& row) { return row.id != 0; });
    IndexById();
    types = GroupBy(&RandomNotification::type);
}
