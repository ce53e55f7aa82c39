#include "core/tables/ExpansionHolder.h"

#include <algorithm>

#include "core/CommonUtil.h"
#include "engine/base/Fields.h"

FIELDS(Expansion, id, deco_id, type, event_script_group_id, cant_unlock)
FIELDS(ExpansionHolder, rows)

static constexpr int AREA = Expansion::EXPANSION_AREA_SIZE;

Ref<Expansion> ExpansionHolder::FindByXY(int x, int y) const {
    return FindById(CommonUtil::GetExpansionId(x, y));
}

int ExpansionHolder::GetGridLimitXFromGridY(int gridY) const { return limitXByBand.get(gridY / AREA * AREA); }

void ExpansionHolder::AfterLoadProcess() {
    KeepRows([](const Expansion& area) { return area.id != 0; });
    IndexById();
    limitXByBand = {};
    for (const Ref<Expansion>& area : rows) {
        int x, y;
        CommonUtil::GetExpansionGridPosition(area->id, x, y);
        if (!area->cant_unlock) limitXByBand.set(y, std::max(limitXByBand.get(y), x + AREA - 1));
    }
}
