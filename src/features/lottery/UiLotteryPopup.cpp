#include "features/lottery/UiLotteryPopup.h"

#include "app/SpriteDirectory.h"
#include "core/LotteryRules.h"
#include "core/UserDataManager.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "features/lottery/UiLotteryHistoryPopup.h"
#include "features/lottery/UiLotteryOddsPopup.h"
#include "features/lottery/UiStampCardPopup.h"
#include "ui/buttons/UiButton.h"
#include "ui/buttons/UiPriceButton.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/texts/UiTextCountIcon.h"

COMPONENT(UiLotteryPopup, Component)
FIELDS(UiLotteryPopup, stage, playLotteryJewelButton, playLotteryTicketButton, ticketCount, stamps)
HANDLERS(UiLotteryPopup, Play, OpenHistory, OpenOdds, OpenStampCard)

void UiLotteryPopup::OnCreated() {
    const SpriteDirectory& sprites = *SpriteDirectory::Instance();
    stage->sprite =
        sprites.GetGroupSprite(SpriteGroupType::LOTTERY_SINGLE_SKIN, setting("lottery_single_skin"));
    playLotteryJewelButton->SetJewels(LotteryRules::GetSingleLotteryJewelCost());
    int ticket = LotteryRules::GetLotteryTicketItemId();
    ticketCount->Init({.countText = std::to_string(UserDataManager::GetItemCount(ticket)) + "/1",
                       .iconSprite = sprites.GetGroupSprite(SpriteGroupType::ITEM, ticket)});
    playLotteryTicketButton->interactable =
        LotteryRules::CanPaySingleDrawCost(SingleDrawMethod::LOTTERY_TICKET);
    stamps->text = std::to_string(LotteryRules::GetCurrentStampCount()) + "/" +
                   std::to_string(LotteryRules::STAMP_COUNT_TO_FILL_CARD);
}

void UiLotteryPopup::Play(int method) {
    object.get<UiPopupScript>()->Close();
    onPlay(SingleDrawMethod(method));
}

void UiLotteryPopup::OpenHistory() { UiLotteryHistoryPopup::Open(UiLotteryHistoryPopup::NORMAL_LOTTERY); }
void UiLotteryPopup::OpenOdds() { UiLotteryOddsPopup::Open(false); }
void UiLotteryPopup::OpenStampCard() { UiStampCardPopup::Look(); }
