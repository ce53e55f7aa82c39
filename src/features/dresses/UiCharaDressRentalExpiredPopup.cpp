/*
 * Shows a dress whose rental has ended, and offers to let it go, rent it again or buy it. Init
 * decides once whether the dress is sold out, and that flag then steers the rent button, the
 * question after OK and the mode of the purchase list. Each of the three ways hands on or calls
 * Close, and the popup's close event takes the dress back.
 */
#include "features/dresses/UiCharaDressRentalExpiredPopup.h"

#include "app/SpriteDirectory.h"
#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/tables/CharaDressShopHolder.h"
#include "core/tables/CharaHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Image.h"
#include "farm/characters/CharacterFigure.h"
#include "features/dresses/CharaDressDataManager.h"
#include "features/dresses/UiDressUpItemListPopup.h"
#include "features/dresses/UiDressupRentalPopup.h"
#include "ui/buttons/UiButton.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/popups/UiYesNoPopup.h"

COMPONENT(UiCharaDressRentalExpiredPopup, Component)
FIELDS(UiCharaDressRentalExpiredPopup, expiredRentalDressImage, who, rerentButton)
HANDLERS(UiCharaDressRentalExpiredPopup, OnOkButtonClicked, OnRerentButtonClicked, OnPurchaseButtonClicked)

void UiCharaDressRentalExpiredPopup::Init(int dressId) {
    Ref<CharaDress> dress = CharaDressHolder::INSTANCE->FindById(dressId);
    expiredRentalDress = dressId;
    // Sold out means that the dress is missing from those the player could buy at this moment. It
    // isn't worked out again while the popup is open.
    isSoldOutDress = !UserDataManager::GetPurchasableDontHaveAllDresses(CommonUtil::DeviceTime()).has(dress);
    rerentButton->interactable = !isSoldOutDress;
    expiredRentalDressImage->sprite =
        SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::CHARA_DRESS_THUMB, dressId);
    Ref<Chara> chara = CharaHolder::INSTANCE->FindById(dress->chara_id);
    Ref<CharaDress> usual = CharaDressHolder::INSTANCE->FindDefaultCharaDressOf(dress->chara_id);
    // The character waves in the default dress, not in the expired one. Without a character or a
    // default dress, the figure is hidden.
    who->object.show(chara && usual);
    if (chara && usual) {
        who->SetUp(*chara, usual->id);
        who->SetAnimation(MoveDirection::ForwardRight, "wave");
    }
    // Tied to the close event and not to a button, so that it runs however the popup is closed.
    object.get<UiPopupScript>()->onCloseEvent.add(
        {this, [dressId] { CharaDressDataManager::TakeBackEndedRental(dressId); }});
}

void UiCharaDressRentalExpiredPopup::Close() { object.get<UiPopupScript>()->Close(); }

void UiCharaDressRentalExpiredPopup::OnOkButtonClicked() {
    // A sold-out dress can't be rented again later, so the player is asked first, and this popup
    // closes only after that is confirmed.
    if (!isSoldOutDress) return Close();
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    PopupManager::Instance()
        ->CreateYesNoPopup(texts.GetText("chara_dress_expired_sold_out_note_popup_title"),
                           texts.GetText("chara_dress_expired_sold_out_note_popup_body"),
                           {this, &UiCharaDressRentalExpiredPopup::Close})
        ->SetButtonTextFromKey("chara_dress_expired_sold_out_note_popup_ok",
                               "chara_dress_expired_sold_out_note_popup_cancel");
}

void UiCharaDressRentalExpiredPopup::OnRerentButtonClicked() {
    // Close is handed over as the callback, so opening the rental popup doesn't close this one.
    UiDressupRentalPopup::Open({this, &UiCharaDressRentalExpiredPopup::Close}, expiredRentalDress);
}

void UiCharaDressRentalExpiredPopup::OnPurchaseButtonClicked() {
    // A shop made up for this one dress, so that the usual list popup can offer it even when no
    // real shop has it.
    auto onlyThis = make<CharaDressShop>();
    onlyThis->id = -1;
    onlyThis->lineup_dress_ids = {expiredRentalDress};
    using Mode = UiDressUpItemListPopup::Mode;
    // NO_RENTAL hides the switch to renting. The callback runs after a rental or a jewel purchase;
    // a purchase by money closes the list without calling it.
    UiDressUpItemListPopup::Open(onlyThis, isSoldOutDress ? Mode::NO_RENTAL : Mode::SHOP)
        ->onRentedOrJewelPurchased = {this, &UiCharaDressRentalExpiredPopup::Close};
}
