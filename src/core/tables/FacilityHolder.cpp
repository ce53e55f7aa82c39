#include "core/tables/FacilityHolder.h"

#include "engine/base/Fields.h"

FIELDS(Facility, id, deco_id, additional_times, unlock_lv, unlock_jewel_num)
FIELDS(FacilityHolder, rows)

void FacilityHolder::AfterLoadProcess() {
    IndexById();
    decos = GroupBy(&Facility::deco_id);
}
