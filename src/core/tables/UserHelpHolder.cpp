#include "core/tables/UserHelpHolder.h"

#include "engine/base/Fields.h"

FIELDS(UserHelp, id, user_help_group_id, help_image, always_listed)
FIELDS(UserHelpHolder, rows)

void UserHelpHolder::AfterLoadProcess() {
    IndexById();
    groups = GroupBy(&UserHelp::user_help_group_id, RowsById());
}
