#include "core/tables/FoodFunctionUpgradeHolder.h"

#include <algorithm>

#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"

FIELDS(FoodFunctionUpgrade, id, enabled, required_item_num, required_hammer_num, required_shovel_num,
       required_slot_count, xp_bonus, time_bonus, coin_bonus)
FIELDS(FoodFunctionUpgradeHolder, rows)

int FoodFunctionUpgrade::GetOreItemId() { return setting("function_upgrade_item_id"); }
int FoodFunctionUpgrade::GetHammerItemId() { return setting("warehouse_expansion_item_id"); }
int FoodFunctionUpgrade::GetShovelItemId() { return setting("farm_expansion_item_id"); }

Map<int, int> FoodFunctionUpgrade::GetUpgradeRequiredItemCosts() const {
    Map<int, int> costs;
    costs.set(GetOreItemId(), required_item_num);
    costs.set(GetHammerItemId(), required_hammer_num);
    costs.set(GetShovelItemId(), required_shovel_num);
    return costs;
}

bool FoodFunctionUpgradeHolder::IsUpgradeRequiredNumberOfSlots(int grade, int kitchenSlot) const {
    return kitchenSlot >= GetRequiredSlotCount(grade);
}

int FoodFunctionUpgradeHolder::Sum(int FoodFunctionUpgrade::*bonus, int grade) const {
    int sum = 0;
    for (const Ref<FoodFunctionUpgrade>& row : rows)
        if (row->id <= grade) sum += (*row).*bonus;
    return sum;
}

void FoodFunctionUpgradeHolder::AfterLoadProcess() {
    KeepRows([](const FoodFunctionUpgrade& row) { return row.enabled; });
    SortRows(&FoodFunctionUpgrade::id);
    IndexById();
}
