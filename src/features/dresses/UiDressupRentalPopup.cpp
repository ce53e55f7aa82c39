#include "features/dresses/UiDressupRentalPopup.h"

#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/records/DressData.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"
#include "features/dresses/CharaDressDataManager.h"
#include "features/dresses/FittingRoom.h"
#include "features/dresses/UiRentedCharaDressPopup.h"
#include "features/items/CanPay.h"
#include "net/services/DressOffers.h"
#include "net/wire/PomuNetworkError.h"
#include "ui/blocker/InputBlock.h"
#include "ui/buttons/UiPriceButton.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/texts/UiTextCountIcon.h"

COMPONENT(UiDressupRentalPopup, Component)
FIELDS(UiDressupRentalPopup, fittingRoom, rentalJewelButton, useRentalItemButton, textPointBonusCaution)
HANDLERS(UiDressupRentalPopup, OnRentalJewelButtonClicked, OnRentalUseRentalTicketButtonClicked)

static bool hasTicket() {
    return UserDataManager::GetItemCount(setting("chara_dress_rental_ticket_item_id")) > 0;
}

void UiDressupRentalPopup::Open(const Action<>& afterRentalAction, int charaDressId) {
    auto popup = PopupManager::Instance()->CreatePopup<UiDressupRentalPopup>(true);
    popup->afterRentalAction = afterRentalAction;
    popup->Init(charaDressId);
}

void UiDressupRentalPopup::Init(int id) {
    std::int64_t now = CommonUtil::DeviceTime();
    charaDressId = id;
    promotionData = UserDataManager::FindDressRentalPromotion(id, now);
    fittingRoom->TryOn(id);
    rentalJewelButton->SetJewels(UserDataManager::GetCharaDressJewelRentalCost(id, now));
    useRentalItemButton->price->SetCount(1, !hasTicket());
    start(WatchPicnic());
}

// Warns that a rented dress brings no bonus points, while a picnic gives some for owning this one.
Routine UiDressupRentalPopup::WatchPicnic() {
    for (;; co_await seconds(1))
        textPointBonusCaution->show(UserDataManager::IsPicnicBonusCharaDress(charaDressId));
}

void UiDressupRentalPopup::OnRentalJewelButtonClicked() { start(RentForJewels()); }
Routine UiDressupRentalPopup::RentForJewels() {
    std::int64_t now = CommonUtil::DeviceTime();
    if (UserDataManager::IsAvailableCharaDress(charaDressId, now)) co_return;
    if (promotionData && !promotionData->IsHolding(now)) co_return TellThatPriceChanged();
    int price = promotionData ? promotionData->jewel : setting("chara_dress_rental_jewel_cost");
    if (!canPayJewels(price)) co_return;
    InputBlock block("UiDressupRentalPopup");
    ServerReply reply = CharaDressDataManager::RentCharaDressByJewel(charaDressId, price);
    co_await reply;
    bool isOutdated = reply.errorCode() == PomuNetworkError::CHARA_DRESS_RENTAL_JEWEL_COST_GAP;
    if (isOutdated) service<DressOffers>().FetchDressRentalPromotionData();
    co_await block.ReleaseAndWait();
    if (reply.ok()) ShowRented();
    if (isOutdated) TellThatPriceChanged();
}

void UiDressupRentalPopup::OnRentalUseRentalTicketButtonClicked() {
    if (!hasTicket()) {
        PopupManager::Instance()->CreateOkPopup()->SetBodyTextFromKey(
            "menu_item_chara_dress_not_enough_rental_ticket_mes");
        return;
    }
    CharaDressDataManager::RentCharaDressByRentalTicket(charaDressId);
    ShowRented();
}

void UiDressupRentalPopup::TellThatPriceChanged() {
    PopupManager::Instance()
        ->CreateOkPopup({this, [this] { object.get<UiPopupScript>()->Close(); }})
        ->SetBodyTextFromKey("menu_item_chara_dress_rental_cost_updated");
}

void UiDressupRentalPopup::ShowRented() {
    UiRentedCharaDressPopup::Open(charaDressId);
    object.get<UiPopupScript>()->Close();
    afterRentalAction();
}
