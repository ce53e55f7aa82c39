#pragma once

#include "engine/scene/Component.h"

class BadgeCount;
class Image;
class ScrollGroupContentManager;
class Text;
class UiAlbumButton;
class UiAlbumHeaderFooter;
class UiTurningCard;

// The card album: all cards in their places, or one of them large.
class UiAlbumArea : public Component {
public:
    Handle<Object> albumContents, cardDisplayContents;  // one of them is shown
    Handle<UiAlbumHeaderFooter> header, footer;
    Handle<Text> txtCardCount, txtDisplayCardName;
    Handle<ScrollGroupContentManager> cardList;
    Handle<UiAlbumButton> cardButtonTemplate, emptyPlaceTemplate;
    Handle<UiTurningCard> displayCard;
    Ref<BadgeCount> newAlbumCardsCount;

    static void Open();
    void OnCloseBtnClick();  // from the large card back to all cards, or closes the album
    void OnBack();
    void ShowThisCardsGetAnim();

private:
    void Init();
    void OnCardButtonClick(int cardId);
    void SetCardNotNew(int cardId);
    void ShowNewCard();
    void ShowCard(bool isShown);

    int displayedCardId = 0;
    bool playingGetAnim = false;
};
