#include "features/inventory/UiRecycleHelpPopup.h"

#include "core/Rarity.h"
#include "core/tables/DecoArrangeRankHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"

COMPONENT(UiRecycleHelpPopup, Component)
FIELDS(UiRecycleHelpPopup, body)

void UiRecycleHelpPopup::OnCreated() {
    auto firstRankOf = [](int rarity) {
        Ref<DecoArrangeRank> rank = DecoArrangeRankHolder::INSTANCE->FindByRankRarity(1, rarity);
        return rank ? rank : make<DecoArrangeRank>();
    };
    Ref<DecoArrangeRank> normal = firstRankOf(Rarity::NORMAL), rare = firstRankOf(Rarity::RARE);
    body->text = LocalizeHolder::INSTANCE->GetText(
        "menu_deco_recycle_help_popup_text", normal->onetime_recycle_count_to_get_bonus,
        normal->bonus_recycle_point, rare->onetime_recycle_count_to_get_bonus, rare->bonus_recycle_point);
}
