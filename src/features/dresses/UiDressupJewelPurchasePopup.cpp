/*
 * Asks for confirmation before a dress is bought with jewels, and shows it in a fitting room
 * meanwhile. Open fills the popup and keeps the caller's action, which runs only after a purchase.
 */
#include "features/dresses/UiDressupJewelPurchasePopup.h"

#include "core/UserDataManager.h"
#include "core/records/DressData.h"
#include "engine/base/Fields.h"
#include "features/dresses/CharaDressDataManager.h"
#include "features/dresses/FittingRoom.h"
#include "features/items/CanPay.h"
#include "features/items/SpecialItemGetAnimation.h"
#include "ui/buttons/UiPriceButton.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiDressupJewelPurchasePopup, Component)
FIELDS(UiDressupJewelPurchasePopup, fittingRoom, jewelPurchaseButton, rentedDiscountAppliedText)
HANDLERS(UiDressupJewelPurchasePopup, OnJewelPurchaseButtonClicked)

void UiDressupJewelPurchasePopup::Open(const Action<>& afterPurchaseAction, int charaDressId) {
    auto popup = PopupManager::Instance()->CreatePopup<UiDressupJewelPurchasePopup>(true);
    popup->charaDressId = charaDressId;
    popup->afterPurchaseAction = afterPurchaseAction;
    popup->fittingRoom->TryOn(charaDressId);
    popup->jewelPurchaseButton->SetJewels(UserDataManager::GetCharaDressJewelPurchaseCost(charaDressId));
    // The note depends on a rental record, the same condition that the list row uses for its
    // discount note.
    popup->rentedDiscountAppliedText->show(bool(UserDataManager::GetRentalCharaDressData(charaDressId)));
}

void UiDressupJewelPurchasePopup::OnJewelPurchaseButtonClicked() {
    // The cost is worked out again at the touch, since it may have changed while the popup was
    // open. If the jewels don't suffice, nothing is bought and the popup stays.
    if (!canPayJewels(UserDataManager::GetCharaDressJewelPurchaseCost(charaDressId))) return;
    CharaDressDataManager::PurchaseCharaDressByJewel(charaDressId);
    SpecialItemGetAnimation::Show(SpriteGroupType::CHARA_DRESS_THUMB, charaDressId);
    object.get<UiPopupScript>()->Close();
    // Comes last, once this popup is closed, because the action may close the list beneath as
    // well.
    afterPurchaseAction();
}
