#include "features/lottery/UiLuckyBagPopup.h"

#include "core/LotteryRules.h"
#include "engine/base/Fields.h"
#include "features/lottery/LuckyBagOffer.h"
#include "features/lottery/UiLotteryHistoryPopup.h"
#include "features/lottery/UiLotteryOddsPopup.h"
#include "features/lottery/UiStampCardPopup.h"
#include "ui/buttons/UiButton.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/texts/UiTextSetValueFromKey.h"

COMPONENT(UiLuckyBagPopup, Component)
FIELDS(UiLuckyBagPopup, body, notBuyBody, price, notBuyBodyPlayLuckyBagButton,
       notBuyBodyPlayLuckyBagButtonText)
HANDLERS(UiLuckyBagPopup, Look, OpenHistory, OpenOdds, OpenStampCard)

void UiLuckyBagPopup::Init(const Ref<LotteryLuckyBagHistory>& bag, const Action<>& onPlay) {
    bool isForSale = bag && !bag->isPurchased;
    body->object.show(isForSale);
    notBuyBody->show(!isForSale);
    if (isForSale) return body->Init(*bag, onPlay);
    onLook = onPlay;
    price->SetSubstitution(std::to_string(LotteryRules::GetLuckyBagJewelCost()));
    notBuyBodyPlayLuckyBagButton->interactable = !bag;
    notBuyBodyPlayLuckyBagButtonText->SetTextKey(bag ? "lottery_lucky_lock_enabled_mes"
                                                     : "lottery_check_lucky_bag_2");
    notBuyBodyPlayLuckyBagButtonText->RefreshText();
}

void UiLuckyBagPopup::Look() {
    object.get<UiPopupScript>()->Close();
    onLook();
}

void UiLuckyBagPopup::OpenHistory() { UiLotteryHistoryPopup::Open(UiLotteryHistoryPopup::LUCKEY_BUG); }
void UiLuckyBagPopup::OpenOdds() { UiLotteryOddsPopup::Open(true); }
void UiLuckyBagPopup::OpenStampCard() { UiStampCardPopup::Look(); }
