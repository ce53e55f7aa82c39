/*
 * Reads the pages of narration and groups them by narraion_group_id, taking them from RowsById.
 */
#include "core/tables/NarrationHolder.h"

#include "engine/base/Fields.h"

FIELDS(Narration, id, narraion_group_id)
FIELDS(NarrationHolder, rows)

void NarrationHolder::AfterLoadProcess() {
    IndexById();
    groups = GroupBy(&Narration::narraion_group_id, RowsById());
}
