#include "core/tables/LevelHolder.h"

#include <algorithm>
#include <climits>

#include "core/tables/DecoHolder.h"
#include "core/tables/ProductionBaseHolder.h"
#include "engine/base/Fields.h"

FIELDS(Level, id, enabled, xp, order_item_min, order_item_max, order_item_type, order_store_num, lvup_jewel,
       lvup_field, lvup_deco, lvup_profile_icon, lottery_ex_coin, lottery_ex_deco, event_script_group_id)
FIELDS(LevelHolder, rows)

Level::DecoGift Level::GivenDeco() const {
    if (lvup_field >= 1) return {Deco::ID_HATAKE, lvup_field};
    if (lvup_deco < 1) return {};
    Ref<ProductionBase> production = ProductionBaseHolder::INSTANCE->FindById(lvup_deco);
    return {lvup_deco, production && production->type == ProductionType::Tree ? 3 : 1};
}

List<int> LevelHolder::GetLevelEventScriptIdsUpTo(int level) const {
    List<int> groups;
    for (const Ref<Level>& row : rows)
        if (row->id <= level && row->event_script_group_id > 0) groups.add(row->event_script_group_id);
    return groups;
}

List<int> LevelHolder::GetLevelUpDeco(int level) const {
    List<int> decos;
    for (int i = rows.size(); i-- > 0;)
        if (rows[i]->id <= level && rows[i]->lvup_deco > 0) decos.add(rows[i]->lvup_deco);
    return decos;
}

List<int> LevelHolder::GetLevelUpDecoExceedLevel(int level) const {
    List<int> decos;
    for (const Ref<Level>& row : rows)
        if (row->id > level && row->lvup_deco > 0) decos.add(row->lvup_deco);
    return decos;
}

void LevelHolder::AfterLoadProcess() {
    KeepRows([](const Level& level) { return level.enabled; });
    SortRows(&Level::id);
    IndexById();
    decoLevels = IndexBy(&Level::lvup_deco);
    maxLevel = rows.size() ? rows[rows.size() - 1]->id : 0;

    xpToMax = {};
    std::int64_t xp = 0;
    for (int i = rows.size(); i-- > 0;) {
        xp += rows[i]->xp;
        xpToMax.set(rows[i]->id, int(std::min<std::int64_t>(xp, INT_MAX)));
    }
}
