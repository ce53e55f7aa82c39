/*
 * Keeps the enabled dresses in order of id and groups them by character, which also narrows the
 * search for a default dress.
 */
#include "core/tables/CharaDressHolder.h"

#include "engine/base/Fields.h"

FIELDS(CharaDress, id, enabled, can_buy_at_shop, chara_id, series_id, is_default_dress, can_rent)
FIELDS(CharaDressHolder, rows)

Ref<CharaDress> CharaDressHolder::FindDefaultCharaDressOf(int charaId) const {
    return charas.Get(charaId).find([](const Ref<CharaDress>& dress) { return dress->is_default_dress; });
}

void CharaDressHolder::AfterLoadProcess() {
    // Has to come first, so that neither the index nor the groups contain a disabled dress.
    KeepRows([](const CharaDress& dress) { return dress.enabled; });
    SortRows(&CharaDress::id);
    IndexById();
    charas = GroupBy(&CharaDress::chara_id);
}
