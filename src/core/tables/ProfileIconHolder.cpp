#include "core/tables/ProfileIconHolder.h"

#include "engine/base/Fields.h"

FIELDS(ProfileIcon, id, enabled)
FIELDS(ProfileIconHolder, rows)

void ProfileIconHolder::AfterLoadProcess() {
    KeepRows([](const ProfileIcon& icon) { return icon.enabled; });
    IndexById();
}
