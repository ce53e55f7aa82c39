#include "features/inventory/UiDecoRankPanel.h"

#include "app/SpriteDirectory.h"
#include "core/DecoPurchase.h"
#include "core/UserDataManager.h"
#include "core/tables/DecoCharaLinkSeHolder.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Templates.h"
#include "features/inventory/ThingDealings.h"
#include "features/inventory/UiDecoArrangeConfirmPopup.h"
#include "ui/buttons/UiButton.h"
#include "ui/buttons/UiPriceButton.h"
#include "ui/controls/UiStars.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/UiTextCountIcon.h"
#include "ui/texts/UiTextCountTotal.h"

COMPONENT(UiDecoRankPanel, Component)
FIELDS(UiDecoRankPanel, ground, decoImage, stars, decoName, soundMark, arrangeIcons, arrangeIcon, stock,
       btnPlace, btnPurchase, copyImage, txtCopies, btnRankUp)
HANDLERS(UiDecoRankPanel, OnBtnPlace, OnBtnPurchase)

static Ref<Sprite> pictureOf(int decoId) {
    return SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::DECO_THUMB, decoId);
}

void UiDecoRankPanel::Init(const Deco& deco, int highestRank) {
    decoId = deco.id;
    decoImage->sprite = pictureOf(decoId);
    stars->Show(deco.arrange_rank, highestRank);
    decoName->text = LocalizeHolder::INSTANCE->GetDecoName(decoId);
    soundMark->show(bool(DecoCharaLinkSeHolder::INSTANCE->FindByDecoId(decoId)));
    for (int look : DecoHolder::INSTANCE->FindArrangeDecoIds(decoId))
        if (look != decoId) instantiate(arrangeIcon, arrangeIcons)->sprite = pictureOf(look);
    DecoPurchase purchase = DecoPurchase::Of(decoId);
    if (btnRankUp)
        ShowNext(purchase);
    else
        ShowOwn(purchase, deco.IsOriginal());
}

// A deco that isn't in stock can be bought instead of placed. The origin deco isn't sold here: it keeps the
// button for placing, but disabled.
void UiDecoRankPanel::ShowOwn(const DecoPurchase& more, bool isOrigin) {
    int count = UserDataManager::GetDecoCount(decoId);
    stock->SetCount(count);
    btnPlace->show(count > 0 || isOrigin);
    btnPlace->get<UiButton>()->interactable = count > 0;
    btnPurchase->object.show(more && !count);
    btnPurchase->SetCoins(more.coins);
}

void UiDecoRankPanel::ShowNext(const DecoPurchase& rankUp) {
    int copies = UserDataManager::GetDecoCount(rankUp.originId);
    bool isReady = rankUp && copies >= rankUp.copies;
    ground->sprite = sprite(isReady ? "list_row_selected" : "card");
    copyImage->sprite = pictureOf(rankUp.originId);
    txtCopies->SetCountTotal(float(copies), rankUp.copies);
    btnRankUp->SetCoins(rankUp.coins);
    btnRankUp->object.get<UiButton>()->interactable = isReady;
}

void UiDecoRankPanel::OnBtnPlace() { ThingDealings::Place(decoId); }
void UiDecoRankPanel::OnBtnPurchase() {
    PopupManager::Instance()->CreatePopup<UiDecoArrangeConfirmPopup>(true)->Init(decoId);
}
