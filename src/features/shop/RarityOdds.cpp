#include "features/shop/RarityOdds.h"

#include "core/BoxOdds.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/shop/UiPresentBoxRarityDecosPopup.h"
#include "ui/popups/PopupManager.h"

COMPONENT(RarityOdds, Component)
FIELDS(RarityOdds, odds)
HANDLERS(RarityOdds, ShowRarityDecosPopup)

static std::string inPercent(int thousandths) {
    std::string text = std::to_string(thousandths / 10);
    if (thousandths % 10) text += "." + std::to_string(thousandths % 10);
    return text + "%";
}

void RarityOdds::Init(int rarityPromise) {
    static_assert(BoxOdds::WHOLE == 1000);
    for (int i = 0; i < odds.size(); ++i) {
        int thousandths = BoxOdds::Of(Rarity::NORMAL + i, rarityPromise);
        odds[i]->object.parent()->show(thousandths > 0);
        odds[i]->text = inPercent(thousandths);
    }
}

void RarityOdds::ShowRarityDecosPopup(int rarity) {
    PopupManager::Instance()->CreatePopup<UiPresentBoxRarityDecosPopup>(true)->Init(rarity);
}
