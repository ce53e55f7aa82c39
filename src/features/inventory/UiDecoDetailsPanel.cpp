#include "features/inventory/UiDecoDetailsPanel.h"

#include "app/SpriteDirectory.h"
#include "core/CountDirectory.h"
#include "core/Rarity.h"
#include "core/UserDataManager.h"
#include "core/tables/DecoCharaLinkSeHolder.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "farm/panels/UiCharIcons.h"
#include "features/inventory/DecoList.h"
#include "features/inventory/ThingDealings.h"
#include "features/inventory/UiDecoDetailsPopup.h"
#include "features/inventory/UiItemArea.h"
#include "features/inventory/UiItemAreaDecoItemIcon.h"

COMPONENT(UiDecoDetailsPanel, Component)
FIELDS(UiDecoDetailsPanel, icon, rarityIcon, favoriteHeart, nameText, stockText, placedText, charIcons,
       soundMark, btnFavorite, btnPlace, allPlaced, btnDecoDetails)
HANDLERS(UiDecoDetailsPanel, OnCountChange, OnBtnPlace, OnBtnFavorite, OnBtnDecoDetails)

void UiDecoDetailsPanel::Init(int id) {
    constexpr float PALE = 0.35f;
    decoId = id;
    const Deco& deco = *DecoHolder::INSTANCE->FindById(decoId);
    const SpriteDirectory& sprites = *SpriteDirectory::Instance();
    icon->sprite = sprites.GetGroupSprite(SpriteGroupType::DECO_THUMB, decoId);
    rarityIcon->object.show(deco.rarity >= Rarity::RARE);
    rarityIcon->sprite = sprites.GetGroupSprite(SpriteGroupType::RARITY_ICON, deco.rarity);
    nameText->text = LocalizeHolder::INSTANCE->GetDecoName(decoId);
    soundMark->show(bool(DecoCharaLinkSeHolder::INSTANCE->FindByDecoId(decoId)));
    charIcons->Init(UiCharIcons::GetVisibleIcons(deco.link_chara));
    if (btnFavorite->shown()) btnFavorite->show(deco.type > DecoType::Facility);
    if (!UserDataManager::IsFavoriteDeco(decoId)) favoriteHeart->color.a = PALE;
    ShowCounts();
}

void UiDecoDetailsPanel::ShowCounts() {
    int stock = CountDirectory::GetUIDecoCount(decoId);
    stockText->text = std::to_string(stock);
    placedText->text = std::to_string(UserDataManager::CountNumPlacedDecos(decoId));
    btnPlace->show(stock > 0);
    allPlaced->show(stock <= 0);
    btnDecoDetails->show(DecoHolder::INSTANCE->CanRankUp(UserDataManager::GetDecoOriginId(decoId)));
}
void UiDecoDetailsPanel::OnCountChange(int changedDecoId, int) {
    if (UserDataManager::GetDecoStockId(changedDecoId) == UserDataManager::GetDecoStockId(decoId))
        ShowCounts();
}

void UiDecoDetailsPanel::OnBtnPlace() { ThingDealings::Place(decoId); }
void UiDecoDetailsPanel::OnBtnDecoDetails() { UiDecoDetailsPopup::Open(decoId); }

// Closes this panel, which may lose its icon now.
void UiDecoDetailsPanel::OnBtnFavorite() {
    UserDataManager::ChangeFavoriteState(decoId, !UserDataManager::IsFavoriteDeco(decoId));
    DecoList& decos = *UiItemArea::instance->decos;
    if (auto card = decos.FindIcon(decoId)) card->RefreshFavoriteIconVisible();
    decos.RefreshDecoListFilter();
}
