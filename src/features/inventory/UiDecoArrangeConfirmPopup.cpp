#include "features/inventory/UiDecoArrangeConfirmPopup.h"

#include "app/SpriteDirectory.h"
#include "core/CountDirectory.h"
#include "core/DecoPurchase.h"
#include "core/EventList.h"
#include "core/Shortage.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/services/CardDisplay.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "features/inventory/ThingDealings.h"
#include "features/items/CanPay.h"
#include "features/items/UiInsufficientObjectPurchasePopup.h"
#include "net/NetworkManager.h"
#include "net/wire/InventoryApi.h"
#include "ui/blocker/InputBlock.h"
#include "ui/buttons/UiPriceButton.h"
#include "ui/controls/UiStars.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/rewards/MoveIconLayer.h"
#include "ui/rewards/PresentRewards.h"
#include "ui/rewards/RankUpCompleteAnimation.h"
#include "ui/texts/UiTextCountTotal.h"

COMPONENT(UiDecoArrangeConfirmPopup, Component)
FIELDS(UiDecoArrangeConfirmPopup, arrangeDecoName, arrangeDeco, ingredientDeco, ingredientContainer,
       txtDecoCountTotal, btnArrange, purchaseHeaderTextKey, onDecoRankUp)
HANDLERS(UiDecoArrangeConfirmPopup, OnBtnArrange, ShowCounts)

static Ref<Sprite> pictureOf(int decoId) {
    return SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::DECO_THUMB, decoId);
}

void UiDecoArrangeConfirmPopup::Init(int id) {
    decoId = id;
    DecoPurchase purchase = DecoPurchase::Of(decoId);
    arrangeDecoName->text = LocalizeHolder::INSTANCE->GetDecoName(decoId);
    arrangeDeco->sprite = pictureOf(decoId);
    ingredientDeco->sprite = pictureOf(purchase.originId);
    ingredientContainer->show(purchase.isRankUp);
    if (!purchase.isRankUp) {
        arrangeDeco->object.position.x = 0;
        object.get<UiPopupScript>()->SetTitle(LocalizeHolder::INSTANCE->GetText(purchaseHeaderTextKey));
    }
    ShowCounts();
}
void UiDecoArrangeConfirmPopup::ShowCounts() {
    if (isPaid) return;
    DecoPurchase purchase = DecoPurchase::Of(decoId);
    txtDecoCountTotal->SetCountTotal(float(CountDirectory::GetUIDecoCount(purchase.originId)),
                                     purchase.copies);
    btnArrange->SetCoins(purchase.coins);
}

// ---- Paying
void UiDecoArrangeConfirmPopup::OnBtnArrange() {
    DecoPurchase purchase = DecoPurchase::Of(decoId);
    if (!arranging.running() && CanArrange(purchase)) arranging = start(Arrange(purchase));
}

// Copies can't be bought: if some are missing, the popup sells no coins either.
bool UiDecoArrangeConfirmPopup::CanArrange(const DecoPurchase& purchase) {
    int copies = purchase.MissingCopies();
    if (!copies) return canPay({}, purchase.coins, {this, &UiDecoArrangeConfirmPopup::OnBtnArrange});
    Map<int, int> missing;
    missing.set(purchase.originId, copies);
    UiInsufficientObjectPurchasePopup::CreateNotEnoughPopupDecoCoin(missing,
                                                                    Shortage::Of({}, purchase.coins).coins);
    return false;
}

static ServerReply tellServer(const DecoPurchase& purchase, const std::string& digest) {
    auto network = NetworkManager::Instance();
    if (purchase.isRankUp) {
        RankUpDecoReq request;
        request.newRank = purchase.deco->arrange_rank;
        request.originalDecoId = purchase.originId;
        request.updatedStatus = digest;
        return network->RankUpDeco(request);
    }
    BuyDecoReq request;
    request.decoId = purchase.deco->id;
    request.updatedStatus = digest;
    return network->BuyDeco(request);
}

Routine UiDecoArrangeConfirmPopup::Arrange(DecoPurchase purchase) {
    isPaid = true;
    InputBlock block("arrangeBlock");
    ServerReply reply = tellServer(purchase, purchase.Buy()->ConvertToHash());
    co_await reply;
    if (!reply.ok()) co_return;  // the game goes back to its title
    co_await block.ReleaseAndWait();
    // Coins for one more copy of a reached rank count, too, as they do on the server.
    UserDataManager::RaiseQuestEvent(QuestType::DECO_RANK_UP_USED_COIN, 0, purchase.coins);
    EventList::Raise(&EventList::AddToUIDecoCount, decoId, 1);
    if (purchase.isRankUp) co_await Celebrate(purchase);
    object.get<UiPopupScript>()->Close();
    ThingDealings::Place(decoId);
}

// ---- A new rank
Routine UiDecoArrangeConfirmPopup::Celebrate(DecoPurchase rankUp) {
    int rank = rankUp.deco->arrange_rank,
        before = DecoHolder::INSTANCE->FindRankDecoId(rankUp.originId, rank - 1);
    UserDataManager::SetDecoRank(rankUp.originId, rank);
    onDecoRankUp->Raise(rankUp.originId, rank);
    auto animation = PopupManager::Instance()->CreatePopup<RankUpCompleteAnimation>(
        false, PopupManager::LayerType::ANIMATION);
    animation->Init(pictureOf(before), pictureOf(decoId));
    animation->txtName->text = LocalizeHolder::INSTANCE->GetDecoName(decoId);
    animation->stars->Show(rank, DecoHolder::INSTANCE->FindRankDecos(rankUp.originId).size() + 1);
    co_await until([animation] { return !animation || animation->isFinished(); });
    for (auto& part : object.children()) part->hide();  // the question behind the animation is answered
    if (animation) animation->object.get<UiPopupScript>()->Close();
    if (int card = UserDataManager::GetAndConsumeRankUpReceivedCardId()) co_await ReceiveCard(card);
}

// A card that the player has already becomes experience.
Routine UiDecoArrangeConfirmPopup::ReceiveCard(int cardId) {
    MoveIconData icon = PresentRewards::CreateMoveIconData(PresentType::CARD, cardId, 1, true);
    bool isNew = icon.type == MoveIconType::Card;
    UpdatedStatus ignored;
    UserDataManager::AddPresentItem(PresentType::CARD, cardId, 1, ignored, true);
    if (!isNew) {
        MoveIconLayer::Instance()->MoveIcon({icon});
        co_return;
    }
    Ref<bool> isSeen = make<bool>(false);
    service<CardDisplay>().ShowCard(cardId, {this, [isSeen] { *isSeen = true; }});
    co_await until([isSeen] { return *isSeen; });
}
