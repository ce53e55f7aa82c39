#include "features/lottery/LotteryGroup.h"

#include "app/SpriteDirectory.h"
#include "core/LotteryKind.h"
#include "core/tables/DecoHolder.h"
#include "engine/base/Fields.h"
#include "features/items/CanPay.h"
#include "features/lottery/LotteryManager.h"
#include "features/lottery/LotteryOpenAnimation.h"
#include "features/lottery/UiLotteryPopup.h"
#include "features/lottery/UiStampCardPopup.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/texts/UiTextCountIcon.h"

COMPONENT(LotteryGroup, LotteryCounter)
FIELDS(LotteryGroup, price, ticketPrice)
HANDLERS(LotteryGroup, OpenPopup)

using Method = SingleDrawMethod;

bool LotteryGroup::InitContents() {
    ShowSkin(SpriteGroupType::LOTTERY_SINGLE_SKIN, "lottery_single_skin");
    ShowClosed();
    price->SetCount(LotteryRules::GetSingleLotteryJewelCost());
    ticketPrice->Init({.count = 1,
                       .iconSprite = SpriteDirectory::Instance()->GetGroupSprite(
                           SpriteGroupType::ITEM, LotteryRules::GetLotteryTicketItemId())});
    return true;
}

void LotteryGroup::OpenPopup() {
    PopupManager::Instance()->CreatePopup<UiLotteryPopup>(true)->onPlay = {this,
                                                                           &LotteryGroup::OnBtnPlayLottery};
}

void LotteryGroup::OnBtnPlayLottery(Method method) {
    previousStampCount = LotteryRules::GetCurrentStampCount();
    addedStampCount = 0;
    start(Draw(method));
}

// ---- A draw
Routine LotteryGroup::Draw(Method method) {
    if (method == Method::JEWEL && !canPayJewels(LotteryRules::GetSingleLotteryJewelCost())) co_return;
    if (!LotteryRules::CanPaySingleDrawCost(method)) {
        PopupManager::Instance()->CreateOkPopup()->SetBodyTextFromKey("lottery_draw_single_no_ticket");
        co_return;
    }
    InputBlock block("single-lottery");
    auto answer = LotteryManager::DrawSingleLottery(method);
    if (method == Method::JEWEL) ++addedStampCount;
    co_await answer;
    if (!answer.ok()) co_return;
    co_await block.ReleaseAndWait();
    ShowPrize(answer->decoId, method);
}

void LotteryGroup::ShowPrize(int decoId, Method method) {
    bool isUltraRare = DecoHolder::INSTANCE->FindRarity(decoId) == Rarity::ULTRA_RARE;
    Ref<Lottery> row = LotteryHolder::INSTANCE->FindByDecoId(decoId);
    auto opening = PopupManager::Instance()->CreatePopup<LotteryOpenAnimation>(
        false, PopupManager::LayerType::ANIMATION);
    opening->Init({decoId}, {this, &LotteryGroup::Finish});
    opening->Promise(isUltraRare && LotteryManager::DrawWhetherShowURPromise(),
                     row && row->pickup && LotteryManager::DrawWhetherShowPickupPromise());
    // A full card is shown before there are more draws.
    if (previousStampCount + addedStampCount < LotteryRules::STAMP_COUNT_TO_FILL_CARD)
        opening->OfferOneMore(method, {this, [this, method] { start(Draw(method)); }});
}

void LotteryGroup::Finish() {
    if (addedStampCount)
        PopupManager::Instance()->CreatePopup<UiStampCardPopup>(true)->Init(previousStampCount,
                                                                            addedStampCount);
}
