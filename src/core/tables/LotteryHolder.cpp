/*
 * Loads the decos of the lottery and finds those that the player still lacks. Disabled rows are
 * dropped first, so the sorted list and both indexes hold only enabled ones.
 */
#include "core/tables/LotteryHolder.h"

#include <cstdlib>

#include "core/UserDataManager.h"
#include "engine/base/Fields.h"

FIELDS(Lottery, id, enabled, deco_id, pickup, show_as_new_until)
FIELDS(LotteryHolder, rows)

std::int64_t Lottery::GetShowAsNewUntilByLongValue() const {
    // An empty or unreadable text gives 0, and IsNew is then false at any present time.
    return std::strtoll(show_as_new_until.c_str(), nullptr, 10);
}

List<Ref<Lottery>> LotteryHolder::GetUnobtainedLotteryDecosList() const {
    List<Ref<Lottery>> missing;
    for (const Ref<Lottery>& row : rows)
        if (UserDataManager::NeverHadDeco(row->deco_id)) missing.add(row);
    return missing;
}

void LotteryHolder::AfterLoadProcess() {
    KeepRows([](const Lottery& row) { return row.enabled; });
    SortRows(&Lottery::id);
    IndexById();
    decos = IndexBy(&Lottery::deco_id);
}
