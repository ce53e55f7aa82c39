#include "features/items/UiInsufficientObjectPurchasePopup.h"

#include "app/SpriteDirectory.h"
#include "core/CountDirectory.h"
#include "core/tables/FoodFunctionUpgradeHolder.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "engine/base/Fields.h"
#include "engine/draw/Text.h"
#include "features/items/CanPay.h"
#include "scenes/services/LinkTargets.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/texts/UiTextCountIcon.h"

COMPONENT(UiInsufficientObjectPurchasePopup, Component)
FIELDS(UiInsufficientObjectPurchasePopup, txtPurchaseQuestion, objectCountsContainer, btnMakePurchase,
       btnGotoShop, goodsSeeker, jewelSeeker, objectCount, purchaseCurrencyCount)
HANDLERS(UiInsufficientObjectPurchasePopup, OnBtnMakePurchase, OnBtnGotoShop, RefreshPrice)

using Popup = UiInsufficientObjectPurchasePopup::Popup;

static Popup open() { return PopupManager::Instance()->CreatePopup<UiInsufficientObjectPurchasePopup>(true); }

Popup UiInsufficientObjectPurchasePopup::CreateNotEnoughPopup(const Shortage& missing,
                                                              const Action<>& OnSuccessfulPurchase,
                                                              const Func<bool()>& isWanted) {
    Popup popup = open();
    popup->missing = missing;
    popup->onPurchase = OnSuccessfulPurchase;
    popup->isWanted = isWanted;
    popup->ShowMissing(missing);
    popup->TellOrigins();
    popup->RefreshPrice();
    return popup;
}

Popup UiInsufficientObjectPurchasePopup::CreateNotEnoughPopupDecoCoin(const Map<int, int>& decos, int coins) {
    Popup popup = open();
    popup->ShowMissing({.coins = coins});
    popup->ShowMissing("common_decos", decos, [](int id) {
        return SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::DECO_THUMB, id);
    });
    popup->txtPurchaseQuestion->object.hide();
    popup->btnMakePurchase->hide();
    return popup;
}

Popup UiInsufficientObjectPurchasePopup::CreateNotEnoughPopupJewel(int count) {
    Popup popup = open();
    Map<int, int> jewels;
    jewels.set(0, count);
    popup->ShowMissing("common_jewels", jewels, [](int) {
        return SpriteDirectory::Instance()->GetSingleSprite(SpriteSingleType::JEWEL);
    });
    popup->txtPurchaseQuestion->text = LocalizeHolder::INSTANCE->GetText("common_mes_shortage_item_currency");
    popup->btnMakePurchase->hide();
    popup->btnGotoShop->show();
    popup->goodsSeeker->hide();
    popup->jewelSeeker->show();
    return popup;
}

// ---- what is missing
void UiInsufficientObjectPurchasePopup::ShowMissing(const Shortage& shortage) {
    Map<int, int> coins;
    coins.set(0, shortage.coins);
    ShowMissing("common_coins", coins,
                [](int) { return SpriteDirectory::Instance()->GetSingleSprite(SpriteSingleType::COIN); });
    ShowMissing("common_items", shortage.items, [](int id) {
        return SpriteDirectory::Instance()->GetGroupSprite(SpriteGroupType::ITEM, id);
    });
}

void UiInsufficientObjectPurchasePopup::ShowMissing(const std::string& kind, const Map<int, int>& counts,
                                                    const Func<Ref<Sprite>(int)>& picture) {
    bool any = false;
    for (auto [id, count] : counts) {
        if (count <= 0) continue;
        any = true;
        auto shown = instantiate(objectCount, objectCountsContainer);
        shown->SetSprite(picture(id));
        shown->SetCount(count);
    }
    if (!any) return;
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    title += (title.empty() ? "" : texts.GetText("popup_insufficient_mes_and")) +
             texts.InSentence(texts.GetText(kind));
    Base()->SetTitle(texts.GetText("popup_insufficient_status_title", title));
}

// Tells where the missing items are made, for players who would rather wait than pay.
void UiInsufficientObjectPurchasePopup::TellOrigins() {
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    std::string origins;
    for (auto [id, count] : missing.items) {
        if (id == FoodFunctionUpgrade::GetOreItemId() && count > 0)
            origins += texts.GetText("common_mes_shortage_ore") + "\n";
        if (auto made = ProductionItemHolder::INSTANCE->FindById(id); made && count > 0)
            origins += texts.GetText("common_mes_shortage_origin", texts.GetItemName(id),
                                     texts.InSentence(texts.GetDecoName(made->deco_id))) +
                       "\n";
    }
    txtPurchaseQuestion->text = origins + texts.GetText("common_mes_shortage_item");
}

// ---- buying it
void UiInsufficientObjectPurchasePopup::RefreshPrice() {
    int cost = missing.CalcCost();
    purchaseCurrencyCount->SetCount(cost, !CountDirectory::CheckHaveEnoughJewel(cost));
}

void UiInsufficientObjectPurchasePopup::OnBtnMakePurchase() {
    if (isWanted && !isWanted()) return;  // OnUpdate() closes the popup
    if (!canPayJewels(missing.CalcCost())) return;
    missing.Buy();
    Base()->Close();
    onPurchase();
}

// Ends the offer once its reason is gone, such as an order of a picnic that is over. The server learns of
// bought goods only by the request that uses them, which wouldn't be sent any more. `onPurchase` is called
// all the same, so that the caller can tell the player why.
void UiInsufficientObjectPurchasePopup::OnUpdate() {
    if (!isWanted || isWanted()) return;
    isWanted = {};
    PopupManager::CloseWithThoseAbove(*Base());  // also the one about missing jewels
    onPurchase();
}

void UiInsufficientObjectPurchasePopup::OnBtnGotoShop() {
    PopupManager::Instance()->CloseAllNonModalPopups();
    service<LinkTargets>().GotoJewelShop();
}

Handle<UiPopupScript> UiInsufficientObjectPurchasePopup::Base() const { return object.get<UiPopupScript>(); }
