#include "features/purchase/ShopMenuButtons.h"

#include "core/UserDataManager.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "features/purchase/PurchaseReplay.h"
#include "features/purchase/SubscriptionManager.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiYesNoPopup.h"

COMPONENT(ShopMenuButtons, Component)
FIELDS(ShopMenuButtons, renewalCheck, migrate)
HANDLERS(ShopMenuButtons, Refresh, OnBtnCompletePurchase, OnBtnSubscriptionRenewCheck,
         OnBtnSubscriptionMigratePopup)

void ShopMenuButtons::Refresh() {
    renewalCheck->show(UserDataManager::GetPurchasedSubscriptions().size() > 0);
    migrate->show(bool(SubscriptionManager::FindMigratable()));
}

void ShopMenuButtons::OnBtnCompletePurchase() { PurchaseReplay::Start(); }
void ShopMenuButtons::OnBtnSubscriptionRenewCheck() { SubscriptionManager::instance->RefreshAppReceipt(); }
void ShopMenuButtons::OnBtnSubscriptionMigratePopup() {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    PopupManager::Instance()
        ->CreateYesNoPopup(texts.GetText("subscription_migration_button"),
                           texts.GetText("subscription_migration_confirm_1"),
                           {SubscriptionManager::instance, [] { SubscriptionManager::instance->Migrate(); }})
        ->SetButtonTextFromKey("subscription_migration_popup_yes_button",
                               "subscription_migration_popup_no_button");
}
