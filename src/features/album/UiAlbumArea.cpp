#include "features/album/UiAlbumArea.h"

#include "core/UserDataManager.h"
#include "core/tables/CardHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/scene/Templates.h"
#include "engine/system/AtStart.h"
#include "engine/touch/ScrollView.h"
#include "features/album/AlbumGetAnimation.h"
#include "features/album/UiAlbumButton.h"
#include "features/album/UiAlbumHeaderFooter.h"
#include "features/album/UiTurningCard.h"
#include "features/mainscreen/MenuPlace.h"
#include "net/NetworkManager.h"
#include "net/wire/InventoryApi.h"
#include "ui/controls/BadgeCount.h"
#include "ui/lists/ScrollGroupContentManager.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiAlbumArea, Component)
FIELDS(UiAlbumArea, albumContents, cardDisplayContents, header, footer, txtCardCount, txtDisplayCardName,
       cardList, cardButtonTemplate, emptyPlaceTemplate, displayCard, newAlbumCardsCount)
HANDLERS(UiAlbumArea, OnCloseBtnClick, OnBack, ShowThisCardsGetAnim)

static const AtStart atStart([] { menuPlace(MenuPlace::Album) = UiAlbumArea::Open; });

void UiAlbumArea::Open() { PopupManager::Instance()->CreatePopup<UiAlbumArea>(true)->Init(); }

void UiAlbumArea::Init() {
    for (const Ref<Card>& card : CardHolder::INSTANCE->rows) {
        bool isOwned = UserDataManager::HaveCard(card->id);
        auto place = instantiate(isOwned ? cardButtonTemplate : emptyPlaceTemplate, cardList->content());
        place->Init(card->id, isOwned, isOwned && UserDataManager::IsCardNew(card->id));
        place->OnClick.add({this, &UiAlbumArea::OnCardButtonClick});
        cardList->AddObject(place->object);
    }
    cardList->RefreshLayoutAndScrollGroups();
    ShowNewCard();
    txtCardCount->text = LocalizeHolder::INSTANCE->GetText("common_ratio", UserDataManager::GetCardCount(),
                                                           CardHolder::INSTANCE->rows.size());
    for (auto& edge : {header, footer})
        displayCard->onTurn.add({edge, [edge](float angle) { edge->StartIconRotationTweens(angle); }});
    ShowCard(false);
}

// Scrolls to the first new card, which may lie among dozens of empty places.
void UiAlbumArea::ShowNewCard() {
    for (auto& place : cardList->GetObjectList())
        if (UserDataManager::IsCardNew(place->get<UiAlbumButton>()->CardId()))
            return cardList->content()->above<ScrollView>()->showInMiddle(*place);
}

// ---- One card
void UiAlbumArea::OnCardButtonClick(int cardId) {
    SetCardNotNew(cardId);
    displayedCardId = cardId;
    txtDisplayCardName->text = LocalizeHolder::INSTANCE->GetCardName(cardId);
    displayCard->object.get<Image>()->sprite = AlbumGetAnimation::PictureOf(cardId);
    ShowCard(true);
}

void UiAlbumArea::ShowCard(bool isShown) {
    albumContents->show(!isShown);
    cardDisplayContents->show(isShown);
    displayCard->SetUpright();
}

void UiAlbumArea::SetCardNotNew(int cardId) {
    if (!UserDataManager::IsCardNew(cardId)) return;
    UserDataManager::RemoveFromNewCardsList(cardId);
    newAlbumCardsCount->SetCount(UserDataManager::GetNewCardCount());
    for (auto& place : cardList->GetObjectList())
        if (auto button = place->get<UiAlbumButton>(); button->CardId() == cardId) button->newMark->hide();
    RemoveCardNewReq request;
    request.cardIDs.add(cardId);
    NetworkManager::Instance()->RemoveCardNew(request);
}

void UiAlbumArea::ShowThisCardsGetAnim() {
    if (playingGetAnim) return;
    playingGetAnim = true;
    AlbumGetAnimation::Show(displayedCardId, false, {this, [this] { playingGetAnim = false; }});
}

// ---- Back
void UiAlbumArea::OnCloseBtnClick() {
    if (cardDisplayContents->shown())
        ShowCard(false);
    else
        object.get<UiPopupScript>()->Close();
}
void UiAlbumArea::OnBack() {
    object.get<UiPopupScript>()->PlayCancelSe();
    OnCloseBtnClick();
}
