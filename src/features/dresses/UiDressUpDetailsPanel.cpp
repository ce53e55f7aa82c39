/*
 * Fills the panel of one dress with its marks, name, message and remaining rental time. Two
 * templates share this code and are told apart by whether `rentalButton` is set. Init must come
 * first, because the dress's id is kept in the icon, from where the buttons read it back.
 */
#include "features/dresses/UiDressUpDetailsPanel.h"

#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/records/DressData.h"
#include "core/tables/CharaDressHolder.h"
#include "core/tables/CharaDressShopHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/dresses/UiDressUpItemListPopup.h"
#include "features/dresses/UiDressupItemIcon.h"
#include "features/dresses/UiDressupRentalPopup.h"
#include "features/mainscreen/MainPages.h"
#include "ui/buttons/UiButton.h"
#include "ui/texts/UiTextTimeProgress.h"

COMPONENT(UiDressUpDetailsPanel, Component)
FIELDS(UiDressUpDetailsPanel, dress, name, message, yesLabel, rentalButton, rentalExpiry)
HANDLERS(UiDressUpDetailsPanel, OnYes, GotoDressUpShop, CreateRentalPopup)

int UiDressUpDetailsPanel::CharaDressID() const { return dress->charaDressId(); }

void UiDressUpDetailsPanel::Init(int charaDressId, const Action<>& yesCallBack) {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    std::int64_t now = CommonUtil::DeviceTime();
    bool isWorn = UserDataManager::IsBeingWornCharaDress(charaDressId);
    // The same `now` serves the rental check and the start of the countdown, so the two can't
    // disagree.
    bool isRented = UserDataManager::IsRentingCharaDress(charaDressId, now);
    onYes = yesCallBack;
    dress->Init(charaDressId, false);
    dress->SetCheckVisible(isWorn);
    dress->SetRentalImageVisible(isRented);
    name->text = texts.GetDressUpItemName(charaDressId, false);
    // Hides the parent, so that whatever surrounds the countdown goes with it.
    rentalExpiry->object.parent()->show(isRented);
    if (isRented)
        rentalExpiry->StartProgress(now, UserDataManager::GetRentalCharaDressData(charaDressId)->endTime);

    // This is the template for dresses that can't be worn. It returns early because the texts
    // below are about putting on and taking off.
    if (rentalButton) {
        message->text = texts.GetText("menu_item_chara_dress_up_shop_mes");
        // The button stays visible for a dress that can't be rented, but doesn't react.
        rentalButton->interactable = CharaDressHolder::INSTANCE->FindById(charaDressId)->can_rent;
        return;
    }
    // Only the words depend on whether the dress is worn. OnYes runs the same callback in both
    // cases, so the caller has to tell putting on from taking off.
    message->text =
        texts.GetText(isWorn ? "menu_item_chara_dress_up_wearing_mes" : "menu_item_chara_dress_up_mes");
    yesLabel->text =
        texts.GetText(isWorn ? "menu_item_chara_dress_up_take_off" : "menu_item_chara_dress_up_yes_label");
}

// Finds the dress's shop first, since this panel closes when the shop's page opens.
void UiDressUpDetailsPanel::GotoDressUpShop() {
    Ref<CharaDressShop> shop =
        CharaDressShopHolder::INSTANCE->GetCharaDressShopFromCharaDressId(CharaDressID());
    // Checked from left to right: without an open shop the page isn't changed, and the list opens
    // only if the change of page succeeded.
    if (shop && shop->IsOpening(CommonUtil::DeviceTime()) && MainPages::GotoDressUpShop())
        UiDressUpItemListPopup::Open(shop);
}
// Nothing has to happen here after the rental, hence the empty action.
void UiDressUpDetailsPanel::CreateRentalPopup() { UiDressupRentalPopup::Open({}, CharaDressID()); }
