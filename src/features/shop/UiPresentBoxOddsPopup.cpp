#include "features/shop/UiPresentBoxOddsPopup.h"

#include "app/SpriteDirectory.h"
#include "core/tables/BoxHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "features/shop/RarityOdds.h"
#include "ui/texts/UiTextSetValueFromKey.h"

COMPONENT(UiPresentBoxOddsPopup, Component)
FIELDS(UiPresentBoxOddsPopup, title, decoCount, itemOdds, picture, withPromiseRarityOdds, noPromiseRarityOdds,
       noPromiseOddsText)

void UiPresentBoxOddsPopup::Init(int boxId) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    const Box& box = *BoxHolder::INSTANCE->FindKindOf(boxId);
    title->text = texts.GetText("present_odds_popup_title", texts.InSentence(texts.GetBoxName(boxId)));
    picture->sprite = SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::PRESENT_BOX, boxId);
    decoCount->text = CountsOf(box);
    itemOdds->text = ItemsOf(box);

    bool isPromised = !box.IsNoRarityPromise();
    withPromiseRarityOdds->object.parent()->show(isPromised);
    if (isPromised) withPromiseRarityOdds->Init(box.rarity_promise);
    noPromiseRarityOdds->object.parent()->show(!isPromised || box.deco_num > 1);
    noPromiseRarityOdds->Init(0);
    noPromiseOddsText->SetTextKey(isPromised ? "present_odds_popup_no_promise_odds"
                                             : "present_odds_popup_no_rarity_odds");
    noPromiseOddsText->RefreshText();
}

std::string UiPresentBoxOddsPopup::CountsOf(const Box& box) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    if (box.IsNoRarityPromise()) return texts.GetText("present_odds_popup_no_rarity_promise", box.deco_num);
    std::string rarity = texts.GetRarityIconText(box.rarity_promise, true);
    if (box.deco_num == 1) return texts.GetText("present_odds_popup_only_rarity_promise", rarity, 1);
    return texts.GetText("present_odds_popup_with_rarity_promise", rarity, 1, box.deco_num - 1);
}

std::string UiPresentBoxOddsPopup::ItemsOf(const Box& box) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    std::string hammer =
        box.MayGetHammer() ? texts.GetText("present_odds_popup_hammer_odds", box.item1) + "<br>" : "";
    return hammer + (box.ContainsOre()
                         ? texts.GetText("present_odds_popup_ore_fixed_count", box.item2_fixed_count)
                         : texts.GetText("present_odds_popup_ore_cannot_get"));
}
