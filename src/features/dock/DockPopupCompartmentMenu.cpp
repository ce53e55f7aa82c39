#include "features/dock/DockPopupCompartmentMenu.h"

#include "core/CountDirectory.h"
#include "core/UserDataManager.h"
#include "core/records/DockData.h"
#include "core/records/RewardVideosEntity.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "features/items/UiItemIcon.h"
#include "ui/buttons/UiButton.h"
#include "ui/controls/IconCard.h"
#include "ui/texts/UiTextCountIcon.h"
#include "ui/texts/UiTextCountTotal.h"

COMPONENT(DockPopupCompartmentMenu, Component)
FIELDS(DockPopupCompartmentMenu, card, itemImage, itemCountText, couponCountText, txtCostIcon,
       useShipCouponBtn, watchShipVideoBtn, askForShipHelpBtn)
HANDLERS(DockPopupCompartmentMenu, LoadShipCompartment, UseShipCoupon, WatchShipVideo, AskForShipHelp)

void DockPopupCompartmentMenu::Open(const Ship& ship, int compartment, const Object& crate,
                                    bool isOtherPlayer) {
    const ShipItem& item = *ship.items[compartment];
    int coupons = CountDirectory::GetItemCount(ShipItem::COUPON_ITEM_ID);
    itemImage->SetItemId(item.itemId);
    itemCountText->SetCountTotal(float(CountDirectory::GetItemCount(item.itemId)), item.itemCount);
    couponCountText->SetCountTotal(float(coupons), 1);
    txtCostIcon->SetCount(LocalizeHolder::INSTANCE->GetText("common_number_plus", item.CalculateXpYielded()));

    useShipCouponBtn->interactable = coupons > 0;
    watchShipVideoBtn->object.show(!isOtherPlayer && ship.CanWatchVideo(compartment) &&
                                   UserDataManager::CanWatchRewardVideo(RewardVideoType::DOCK_LOAD));
    askForShipHelpBtn->object.show(!isOtherPlayer);
    askForShipHelpBtn->interactable = !ship.IsHelpRequested();

    object.show();
    card->side = ship.index ? IconCard::Side::Above : IconCard::Side::Below;
    card->PointAt(crate, 4);
}

// ---- Choices
void DockPopupCompartmentMenu::Choose(DockLoadMethod method) {
    Close();
    onLoad.raise(method);
}
void DockPopupCompartmentMenu::LoadShipCompartment() { Choose(DockLoadMethod::ITEM); }
void DockPopupCompartmentMenu::UseShipCoupon() { Choose(DockLoadMethod::COUPON); }
void DockPopupCompartmentMenu::WatchShipVideo() { Choose(DockLoadMethod::VIDEO); }
void DockPopupCompartmentMenu::AskForShipHelp() {
    Close();
    onAskForHelp.raise();
}
