#include "features/lottery/LuckyBagGroup.h"

#include "core/CommonUtil.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/items/CanPay.h"
#include "features/lottery/LotteryDecos.h"
#include "features/lottery/LotteryManager.h"
#include "features/lottery/LotteryOpenAnimation.h"
#include "features/lottery/LuckyBagOffer.h"
#include "features/lottery/UiLuckyBagPopup.h"
#include "features/lottery/UiStampCardPopup.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/rewards/MoveIconLayer.h"
#include "ui/rewards/PresentRewards.h"

COMPONENT(LuckyBagGroup, LotteryCounter)
FIELDS(LuckyBagGroup, messageTxt, resultBuyPopup, purchasedPopup)
HANDLERS(LuckyBagGroup, OpenPopup)

using Bag = Ref<LotteryLuckyBagHistory>;

static Bag bagOfTheWeek() { return LotteryRules::GetLuckyBagHistoryFromTime(CommonUtil::DeviceTime()); }

bool LuckyBagGroup::InitContents() {
    ShowSkin(SpriteGroupType::LOTTERY_LUCKY_BAG_SKIN, "lottery_lucky_bag_skin");
    ShowClosed();
    ShowNews();
    return true;
}

void LuckyBagGroup::ShowNews() {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    Bag bag = bagOfTheWeek();
    messageTxt->text = !bag ? texts.GetText("lucky_bag_promotion_before_check")
                            : texts.GetText(bag->isPurchased ? "lucky_bag_promotion_after_purchase"
                                                             : "lucky_bag_promotion_can_purchase",
                                            TimeUntil(bag->GetPurchasePeriodDeadlineMillSec()));
}

void LuckyBagGroup::OpenPopup() {
    Bag bag = bagOfTheWeek();
    PopupManager::Instance()->CreatePopup<UiLuckyBagPopup>(true)->Init(
        bag, {this, [this, bag] { start(bag ? Purchase(bag->id) : Draw()); }});
}

// ---- A look inside
Routine LuckyBagGroup::Draw() {
    if (!LotteryRules::CanDrawLuckyBag(CommonUtil::DeviceTime())) co_return;
    InputBlock block("luckyBag");
    auto answer = LotteryManager::DrawLuckyBag();
    co_await answer;
    if (!answer.ok()) co_return;
    co_await block.ReleaseAndWait();
    Bag bag = LotteryRules::GetLuckyBagHistoryFromLotteryId(answer->lotteryId);
    PopupManager::Instance()
        ->CreatePopup(findTemplate("LuckyBagOpenAnimation")->get<LotteryOpenAnimation>(), false,
                      PopupManager::LayerType::ANIMATION)
        ->Init(bag->decoIds, {this, [this, bag] { Offer(bag); }});
}

void LuckyBagGroup::Offer(const Bag& bag) {
    PopupManager::Instance()->CreatePopup(resultBuyPopup, true)->Init(*bag, {this, [this, id = bag->id] {
                                                                                 start(Purchase(id));
                                                                             }});
}

// ---- Buying the bag
Routine LuckyBagGroup::Purchase(int lotteryId) {
    if (!canPayJewels(LotteryRules::GetLuckyBagJewelCost()) || !LotteryRules::CanPurchaseLuckyBag(lotteryId))
        co_return;
    InputBlock block("luckyBag");
    int stampsBefore = LotteryRules::GetCurrentStampCount();
    ServerReply reply = LotteryManager::PurchaseLuckyBag(lotteryId);
    co_await reply;
    if (!reply.ok()) co_return;
    co_await block.ReleaseAndWait();
    ShowPurchased(LotteryRules::GetLuckyBagHistoryFromLotteryId(lotteryId), stampsBefore);
}

void LuckyBagGroup::ShowPurchased(const Bag& bag, int stampsBefore) {
    auto popup = PopupManager::Instance()->CreatePopup(purchasedPopup, true);
    popup->Init(bag->decoIds);
    popup->object.get<UiPopupScript>()->onCloseEvent.add(
        {this, [bag, stampsBefore] {
             List<MoveIconData> icons;
             for (int id : bag->decoIds)
                 icons.add(PresentRewards::CreateMoveIconData(PresentType::DECO, id, 1, false));
             auto card = PopupManager::Instance()->CreatePopup<UiStampCardPopup>(true);
             card->Init(stampsBefore, 1);
             card->object.get<UiPopupScript>()->onCloseEvent.add(
                 {MoveIconLayer::Instance(), [icons] { MoveIconLayer::Instance()->MoveIcon(icons); }});
         }});
}
