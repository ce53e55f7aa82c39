#include "core/tables/ExpansionCostHolder.h"

#include "core/UserDataManager.h"
#include "engine/base/Fields.h"

FIELDS(ExpansionCost, id, item, count)
FIELDS(ExpansionCostHolder, rows)

Ref<ExpansionCost> ExpansionCostHolder::GetCurrentExpansion() const {
    int opened = UserDataManager::GetExpansionHash().size();
    Ref<ExpansionCost> current;
    for (const Ref<ExpansionCost>& step : rows) {
        if (step->count > opened) break;
        current = step;
    }
    return current;
}

int ExpansionCostHolder::GetExpansionItemNum() const {
    Ref<ExpansionCost> current = GetCurrentExpansion();
    return current ? current->item : 0;
}
