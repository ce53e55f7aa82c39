/*
 * Draws one row of the dress list and decides which ways to get the dress are on offer. Refresh
 * works everything out anew from the player's data and the two flags `justReserves` and `rents`,
 * so it can be called at any time after Init. The buttons only pass their touch on to the actions
 * that the list has set.
 */
#include "features/dresses/UiDressUpScrollItem.h"

#include "core/CommonUtil.h"
#include "core/IapGoods.h"
#include "core/UserDataManager.h"
#include "core/records/DressData.h"
#include "core/tables/CharaDressHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/dresses/UiDressupItemIcon.h"
#include "ui/buttons/UiButton.h"
#include "ui/buttons/UiPriceButton.h"

COMPONENT(UiDressUpScrollItem, Component)
FIELDS(UiDressUpScrollItem, icon, txtDressUpItemName, txtRentedJewelback, txtPrice, btnPurchaseByMoney,
       txtDiscountApplied, txtRental, btnPurchaseByJewel, row, btnRental, eventBonusIcon, owned,
       txtCanNotRentalMes)
HANDLERS(UiDressUpScrollItem, OnTouch, OnPurchaseByMoney, OnPurchaseByJewel, OnRental)

int UiDressUpScrollItem::charaDressId() const { return icon->charaDressId(); }

void UiDressUpScrollItem::Init(int charaDressId, bool onlyReserves) {
    // Set before Refresh, which picks the price text and the buttons by it.
    justReserves = onlyReserves;
    icon->Init(charaDressId, false);
    // The amount comes from the settings and doesn't change with the dress, so the text is set
    // once and Refresh only shows or hides it.
    txtRentedJewelback->text = LocalizeHolder::INSTANCE->GetText(
        "chara_dress_shop_rented_jewelback", setting("chara_dress_purchase_rental_jewelback"));
    txtDressUpItemName->text = LocalizeHolder::INSTANCE->GetDressUpItemName(charaDressId, false);
    Refresh();
}
void UiDressUpScrollItem::ShowRentalButton(bool on) {
    rents = on;
    Refresh();
}
void UiDressUpScrollItem::Choose(bool on) { row->ShowLikeAsPressedToggle(on); }

void UiDressUpScrollItem::Refresh() {
    int id = charaDressId();
    std::int64_t now = CommonUtil::DeviceTime();
    bool isOwned = UserDataManager::HasCharaDress(id),
         isRented = UserDataManager::IsRentingCharaDress(id, now);
    bool canRent = CharaDressHolder::INSTANCE->FindById(id)->can_rent;
    // What counts as cheaper depends on the switch. For renting, it is a running promotion on a
    // dress that can be rented and isn't rented now; for buying, it is a rental record of this
    // dress.
    bool isCheaper = rents ? canRent && !isRented && UserDataManager::FindDressRentalPromotion(id, now)
                           : bool(UserDataManager::GetRentalCharaDressData(id));
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;

    owned->show(isOwned);
    // When the dress is paid for already, the money button stays but carries a label in place of
    // the price.
    std::string price = justReserves ? texts.GetText("popup_completepurchase_select_inprogress_dress")
                                     : UserDataManager::GetIapProductCostText(IapGoods::DressProductId());
    // An empty price text hides the button, so no button appears without a price.
    bool isForMoney = !isOwned && !rents && !price.empty();
    btnPurchaseByMoney->object.show(isForMoney);
    txtPrice->text = price;
    txtRentedJewelback->object.show(isForMoney && !justReserves &&
                                    UserDataManager::GetRentalCharaDressData(id));
    // Buying and renting exclude each other: an unowned dress that can be rented shows the jewel
    // button while `rents` is false, and the rental button once it is true. An owned dress shows
    // neither.
    btnPurchaseByJewel->object.show(!isOwned && !rents && !justReserves);
    btnPurchaseByJewel->SetJewels(UserDataManager::GetCharaDressJewelPurchaseCost(id));
    btnRental->object.show(!isOwned && rents && canRent);
    // A dress that is rented now keeps its button, greyed out and labelled as rented.
    btnRental->interactable = !isRented;
    txtRental->text =
        texts.GetText(isRented ? "chara_dress_shop_renting" : "menu_item_chara_dress_rental_button_label");
    // Takes the place of the rental button for a dress that can't be rented.
    txtCanNotRentalMes->show(!isOwned && rents && !canRent);
    txtDiscountApplied->object.show(!isOwned && isCheaper && !justReserves);
    txtDiscountApplied->text = texts.GetText(rents ? "chara_dress_shop_now_rental_promotion"
                                                   : "chara_dress_shop_rented_benefit_applied");
    // Shown only while buying, so it vanishes when the switch is set to renting.
    eventBonusIcon->show(!isOwned && !rents && UserDataManager::IsPicnicBonusCharaDress(id));
}
