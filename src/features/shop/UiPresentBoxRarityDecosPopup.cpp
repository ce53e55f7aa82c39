#include "features/shop/UiPresentBoxRarityDecosPopup.h"

#include "core/BoxOdds.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"

COMPONENT(UiPresentBoxRarityDecosPopup, Component)
FIELDS(UiPresentBoxRarityDecosPopup, description, list)

void UiPresentBoxRarityDecosPopup::Init(int rarity) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    description->text =
        texts.GetText("present_odds_popup_unlocked_decos", texts.GetRarityIconText(rarity, true));
    std::string mark = texts.GetRarityIconText(rarity, false), names;
    if (!mark.empty()) mark += " ";
    for (const Ref<Deco>& deco : BoxOdds::FindDecos(rarity))
        names += (names.empty() ? "" : "<br>") + mark + texts.GetDecoName(deco->id);
    list->text = names;
}
