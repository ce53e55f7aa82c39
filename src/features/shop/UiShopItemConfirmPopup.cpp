#include "features/shop/UiShopItemConfirmPopup.h"

#include "core/tables/LocalizeHolder.h"
#include "engine/base/Fields.h"
#include "features/items/UiInsufficientObjectPurchasePopup.h"
#include "features/shop/ShopPurchase.h"
#include "features/shop/UiShopConfirmItemPanel.h"
#include "ui/buttons/UiPriceButton.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/texts/UiTextCountIcon.h"
#include "ui/texts/UiTextSetValueFromKey.h"

COMPONENT(UiShopItemConfirmPopup, Component)
FIELDS(UiShopItemConfirmPopup, title, purchaseCount, panel, btnOk)
HANDLERS(UiShopItemConfirmPopup, OnBtnOk, OnUICurrencyChange)

// Closes the offer of missing coins, too: once the sale has ended, they would be bought for nothing.
static void closeShortage() {
    while (auto shortage = PopupManager::Instance()->GetPopup<UiInsufficientObjectPurchasePopup>())
        shortage->Close();
}

void UiShopItemConfirmPopup::Init(const ShopGoods& its) {
    goods = its;
    title->SetSubstitution(LocalizeHolder::INSTANCE->GetShopBuyConfirmItem(goods.reward.presentType));
    panel->Init(goods.reward, goods.bonusAmount);
    purchaseCount->object.show(goods.stockCount > 0);
    purchaseCount->SetSubstitution(std::to_string(goods.stockCount));
    goods.price.ShowOn(*btnOk->price);
    object.get<UiPopupScript>()->onCloseEvent.add(&closeShortage);
}
void UiShopItemConfirmPopup::OnBtnOk() { ShopPurchase::ProcessPurchase(goods); }
void UiShopItemConfirmPopup::OnUpdate() {
    if (goods.IsGone()) object.get<UiPopupScript>()->Close();
}
void UiShopItemConfirmPopup::OnUICurrencyChange() {
    btnOk->price->SetNotEnoughColorActive(!goods.price.CheckHaveEnough());
}
