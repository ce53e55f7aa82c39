#include "core/tables/FarmBackgroundHolder.h"

#include "engine/base/Fields.h"

FIELDS(FarmBackground, id, change_item_id, is_default_background, first_change_event_group_id)
FIELDS(FarmBackgroundHolder, rows)

void FarmBackgroundHolder::AfterLoadProcess() {
    IndexById();
    items = IndexBy(&FarmBackground::change_item_id);
}
