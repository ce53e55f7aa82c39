#include "features/inventory/UiRecycleHelpPopup.h"

#include "core/tables/DecoArrangeRankHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"

COMPONENT(UiRecycleHelpPopup, Component)
FIELDS(UiRecycleHelpPopup, body)

void UiRecycleHelpPopup::OnCreated() {
    const DecoArrangeRankHolder& ranks = *DecoArrangeRankHolder::INSTANCE;
    Ref<DecoArrangeRank> normal = ranks.FindByRankRarity(1, 1), rare = ranks.FindByRankRarity(1, 2);
    body->text = LocalizeHolder::INSTANCE->GetText(
        "menu_deco_recycle_help_popup_text", normal->onetime_recycle_count_to_get_bonus,
        normal->bonus_recycle_point, rare->onetime_recycle_count_to_get_bonus, rare->bonus_recycle_point);
}
