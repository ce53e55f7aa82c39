#include "features/inventory/UiDecoDetailsPanel.h"

#include "core/CountDirectory.h"
#include "core/UserDataManager.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/TextFormat.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "features/inventory/DecoList.h"
#include "features/inventory/ThingDealings.h"
#include "features/inventory/UiDecoDetailsPopup.h"
#include "features/inventory/UiItemArea.h"
#include "features/inventory/UiItemAreaDecoItemIcon.h"

COMPONENT(UiDecoDetailsPanel, DecoSummary)
FIELDS(UiDecoDetailsPanel, favoriteHeart, stockText, placedText, btnFavorite, btnPlace, allPlaced,
       btnDecoDetails)
HANDLERS(UiDecoDetailsPanel, OnCountChange, OnBtnPlace, OnBtnFavorite, OnBtnDecoDetails)

void UiDecoDetailsPanel::Init(int id) {
    constexpr float PALE = 0.35f;
    decoId = id;
    DecoSummary::Init(decoId);
    if (btnFavorite->shown())
        btnFavorite->show(DecoHolder::INSTANCE->FindById(decoId)->type > DecoType::Facility);
    if (!UserDataManager::IsFavoriteDeco(decoId)) favoriteHeart->color.a = PALE;
    ShowCounts();
}

void UiDecoDetailsPanel::ShowCounts() {
    int stock = CountDirectory::GetUIDecoCount(decoId), placed = UserDataManager::CountNumPlacedDecos(decoId);
    stockText->text = formatAmount(stock);
    placedText->text = std::to_string(placed);
    btnPlace->show(stock > 0);
    allPlaced->show(stock <= 0 && placed > 0);
    btnDecoDetails->show(DecoHolder::INSTANCE->CanRankUp(UserDataManager::GetDecoOriginId(decoId)));
}
void UiDecoDetailsPanel::OnCountChange(int changedDecoId, int) {
    if (UserDataManager::GetDecoStockId(changedDecoId) == UserDataManager::GetDecoStockId(decoId))
        ShowCounts();
}

void UiDecoDetailsPanel::OnBtnPlace() { ThingDealings::Place(decoId); }
void UiDecoDetailsPanel::OnBtnDecoDetails() { UiDecoDetailsPopup::Open(decoId); }

// Refreshing the filter closes this panel, since it may hide the panel's card.
void UiDecoDetailsPanel::OnBtnFavorite() {
    UserDataManager::ChangeFavoriteState(decoId, !UserDataManager::IsFavoriteDeco(decoId));
    DecoList& decos = *UiItemArea::instance->decos;
    if (auto card = decos.FindIcon(decoId)) card->RefreshFavoriteIconVisible();
    decos.RefreshDecoListFilter();
}
