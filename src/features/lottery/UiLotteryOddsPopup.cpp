#include "features/lottery/UiLotteryOddsPopup.h"

#include "core/LotteryKind.h"
#include "core/tables/TextFormat.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/lottery/UiLotteryLineupPopup.h"
#include "ui/controls/UiGauge.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/UiTextSetValueFromKey.h"

COMPONENT(UiLotteryOddsPopup, Component)
FIELDS(UiLotteryOddsPopup, descriptionText, odds, bars)
HANDLERS(UiLotteryOddsPopup, OnShowLineupBtnClicked)

void UiLotteryOddsPopup::Open(bool isLuckyBag) {
    auto& description = PopupManager::Instance()->CreatePopup<UiLotteryOddsPopup>(true)->descriptionText;
    description->SetTextKey(isLuckyBag ? "popup_lucky_bag_odds_description"
                                       : "popup_lottery_odds_description");
    description->RefreshText();
}

void UiLotteryOddsPopup::OnCreated() {
    for (int i = 0; i < odds.size(); ++i) {
        int chance = LotteryKind::All()[i].Odds();
        odds[i]->text = fillText("{0}%", {chance * 100. / LotteryKind::WHOLE});
        bars[i]->SetValue(float(chance) / LotteryKind::WHOLE);
    }
}

void UiLotteryOddsPopup::OnShowLineupBtnClicked() {
    PopupManager::Instance()->CreatePopup<UiLotteryLineupPopup>(true);
}
