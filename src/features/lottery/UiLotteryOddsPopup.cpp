#include "features/lottery/UiLotteryOddsPopup.h"

#include "core/LotteryKind.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/lottery/UiLotteryLineupPopup.h"
#include "ui/controls/UiGauge.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/UiTextSetValueFromKey.h"

COMPONENT(UiLotteryOddsPopup, Component)
FIELDS(UiLotteryOddsPopup, descriptionText, kinds, odds, bars)
HANDLERS(UiLotteryOddsPopup, OnShowLineupBtnClicked)

void UiLotteryOddsPopup::Open(bool isLuckyBag) {
    auto& description = PopupManager::Instance()->CreatePopup<UiLotteryOddsPopup>(true)->descriptionText;
    description->SetTextKey(isLuckyBag ? "popup_lucky_bag_odds_description"
                                       : "popup_lottery_odds_description");
    description->RefreshText();
}

void UiLotteryOddsPopup::OnCreated() {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    for (int i = 0; i < odds.size(); ++i) {
        const LotteryKind& kind = LotteryKind::All()[i];
        int chance = kind.Odds();
        kinds[i]->text =
            texts.GetText("shop_odds_kind", texts.GetRarityName(kind.rarity),
                          texts.InSentence(texts.GetText(kind.pickup ? "shop_pickup" : "shop_others")));
        odds[i]->text = fillText("{0}%", {chance * 100. / LotteryKind::WHOLE});
        bars[i]->SetValue(float(chance) / LotteryKind::WHOLE);
    }
}

void UiLotteryOddsPopup::OnShowLineupBtnClicked() {
    PopupManager::Instance()->CreatePopup<UiLotteryLineupPopup>(true);
}
