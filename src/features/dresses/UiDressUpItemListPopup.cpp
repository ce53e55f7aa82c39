/*
 * Lists a shop's dresses as rows beside a fitting room. Each row reports its touches through
 * actions set in AddRow, which try the dress on, buy it or rent it. `mode` is fixed when the popup
 * opens, while `rents` follows the switch and is passed on to the rows. Watch refreshes the rows
 * and the extra buttons once a second, so that ended rentals and promotions show without a touch.
 */
#include "features/dresses/UiDressUpItemListPopup.h"

#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/records/DressData.h"
#include "core/tables/CharaDressShopHolder.h"
#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "features/dresses/DressPurchase.h"
#include "features/dresses/FittingRoom.h"
#include "features/dresses/UiCharaDressPresentPopup.h"
#include "features/dresses/UiDressUpScrollItem.h"
#include "features/dresses/UiDressupJewelPurchasePopup.h"
#include "features/dresses/UiDressupRentalPopup.h"
#include "net/ShopModule.h"
#include "ui/blocker/InputBlock.h"
#include "ui/layout/UiOneOf.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(UiDressUpItemListPopup, Component)
FIELDS(UiDressUpItemListPopup, fittingRoom, scrollContent, dressUpLimitedPresentBtn, rentalCampaign,
       eventBonusButton, purchaseSwitch, dressUpScrollItemTemplate)
HANDLERS(UiDressUpItemListPopup, OnBtnPurchaseSwitch, OnCharaDressPresentButtonClicked)

UiDressUpItemListPopup::Popup UiDressUpItemListPopup::Open(const Ref<CharaDressShop>& shop, Mode mode) {
    Popup popup = PopupManager::Instance()->CreatePopup<UiDressUpItemListPopup>(true);
    // Must be set before Init, which reads it for the switch and for each row.
    popup->mode = mode;
    popup->Init(shop);
    return popup;
}

// Dresses that the player owns come last.
void UiDressUpItemListPopup::Init(const Ref<CharaDressShop>& shop) {
    // `rents` starts as false and only this switch changes it, so the other modes never show
    // rental buttons.
    purchaseSwitch->object.show(mode == Mode::SHOP);
    // Two passes keep the shop's order within each group: a lineup of 4, 7, 9 with 4 owned gives
    // the rows 7, 9, 4.
    for (bool owned : {false, true})
        for (const Ref<CharaDress>& dress : shop->GetCharaDresses())
            if (UserDataManager::HasCharaDress(dress->id) == owned) AddRow(dress->id);
    // The first row is tried on at once. An empty lineup leaves the fitting room alone.
    if (uiDressUpScrollItems.size()) TryOn(uiDressUpScrollItems[0]->charaDressId());
    start(Watch());
}

void UiDressUpItemListPopup::AddRow(int dressId) {
    // Looks up `onRentedOrJewelPurchased` only when the payment is done, because the opener sets
    // it after Open has returned. A copy taken here would still be empty.
    Action<> onPaid{this, [this] {
                        Close();
                        onRentedOrJewelPurchased();
                    }};
    auto row = instantiate(dressUpScrollItemTemplate, scrollContent);
    row->object.name = "Dress" + std::to_string(dressId);
    row->onTouched = {this, [this, dressId] { TryOn(dressId); }};
    row->onPurchaseByMoney = {this, [this, dressId] { PurchaseByMoney(dressId); }};
    row->onPurchaseByJewel = {this,
                              [dressId, onPaid] { UiDressupJewelPurchasePopup::Open(onPaid, dressId); }};
    row->onRental = {this, [dressId, onPaid] { UiDressupRentalPopup::Open(onPaid, dressId); }};
    row->Init(dressId, mode == Mode::ONLY_RESERVE);
    uiDressUpScrollItems.add(row);
}

void UiDressUpItemListPopup::PurchaseByMoney(int dressId) {
    // Here the dress is only reserved on the server, with no purchase started.
    if (mode == Mode::ONLY_RESERVE) return void(start(Reserve(dressId)));
    Close();
    DressPurchase::ReserveAndPurchaseCharaDress(dressId);
}
Routine UiDressUpItemListPopup::Reserve(int dressId) {
    // Holds back input until the server has answered, so the player can't choose a second dress
    // meanwhile. After a failed reply the popup stays open for another try.
    InputBlock block("charaDressManager");
    ServerReply reply = NetworkManager::Instance()->shopModule->ReservePurchaseTargetCharaDress(dressId);
    co_await reply;
    block.Release();
    if (reply.ok()) Close();
}

void UiDressUpItemListPopup::TryOn(int dressId) {
    fittingRoom->TryOn(dressId);
    for (const auto& row : uiDressUpScrollItems) row->Choose(row->charaDressId() == dressId);
}

void UiDressUpItemListPopup::OnBtnPurchaseSwitch() {
    rents = !rents;
    // The switch names what a touch would change to, not what is shown now.
    purchaseSwitch->Show(rents ? "ToBuy" : "ToRent");
    for (const auto& row : uiDressUpScrollItems) row->ShowRentalButton(rents);
}

void UiDressUpItemListPopup::OnCharaDressPresentButtonClicked() {
    // Asks again, because the button is up to a second old and the last present may have expired
    // since.
    auto presents = UserDataManager::GetEnabledDressPresents(CommonUtil::DeviceTime());
    if (!presents.size()) return;
    UiCharaDressPresentPopup::Open(presents);
    Close();
}

void UiDressUpItemListPopup::Close() { object.get<UiPopupScript>()->Close(); }

Routine UiDressUpItemListPopup::Watch() {
    // The wait stands in the loop's step, so the first round runs before any waiting.
    for (;; co_await seconds(1)) {
        std::int64_t now = CommonUtil::DeviceTime();
        dressUpLimitedPresentBtn->show(mode != Mode::ONLY_RESERVE &&
                                       UserDataManager::GetEnabledDressPresents(now).size() > 0);
        // Start afresh each round; a single matching row is enough to set either of them.
        bool isCheaper = false, hasBonus = false;
        for (const auto& row : uiDressUpScrollItems) {
            row->Refresh();
            isCheaper |= bool(UserDataManager::FindDressRentalPromotion(row->charaDressId(), now));
            hasBonus |= UserDataManager::IsPicnicBonusCharaDress(row->charaDressId());
        }
        // Hidden while renting, like the bonus icons in the rows. The rental campaign shows in
        // both states.
        eventBonusButton->show(hasBonus && !rents);
        rentalCampaign->show(isCheaper);
    }
}
