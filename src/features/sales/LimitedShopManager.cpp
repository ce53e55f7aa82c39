#include "features/sales/LimitedShopManager.h"

#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/SessionData.h"
#include "engine/base/Fields.h"
#include "engine/base/Log.h"
#include "features/purchase/IapShopModule.h"
#include "features/sales/UiLimitedShopConfirmPopup.h"
#include "features/shop/ShopPurchase.h"
#include "features/shop/UiShopArea.h"
#include "net/ShopModule.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"

COMPONENT(LimitedShopManager, AbstractLimitedShopManager)

// ---- What is on sale
List<UiLimitedShopGroup::InitData> LimitedShopManager::CreateShopGroupInitDatas() {
    List<UiLimitedShopGroup::InitData> sales;
    if (!UserDataManager::GetPayShopEnabled()) return sales;
    for (const Ref<LimitedShopList>& shop : OpenOnes(UserDataManager::GetLimitedShopLists()))
        sales.add(DataOf(*shop));
    return sales;
}

UiLimitedShopGroup::InitData LimitedShopManager::DataOf(const LimitedShopList& shop) {
    UiLimitedShopGroup::InitData sale{.id = shop.id,
                                      .title = shop.title,
                                      .endTime = shop.endTime,
                                      .waitsForStore = !GameData::INSTANCE->sessionData->iapInitialised};
    for (const Ref<LimitedShopItemGroup>& pack : shop.limitedShopItemGroups)
        sale.buttonDatas.add({.id = pack->id,
                              .title = pack->text,
                              .price = {.currency = ShopCurrencyType::REAL, .productId = pack->productId},
                              .items = pack->items,
                              .bgImageUrl = pack->bgImageUrl,
                              .state = GetStateOf(pack->id),
                              .OnBtnTouch = {this, &LimitedShopManager::OnLimitedShopBtnTouch}});
    return sale;
}

UiLimitedShopButton::State LimitedShopManager::GetStateOf(int packId) const {
    Ref<LimitedShopItemGroup> pack = UserDataManager::FindLimitedShopGroup(packId);
    return {pack ? pack->GetRemainingPurchaseCount() : 0};
}

ServerReply LimitedShopManager::SendGetShopsRequest() {
    return NetworkManager::Instance()->shopModule->GetLimitedShopList();
}

// ---- Buying

// Highlighted items come first, paid jewels last.
static void sortForConfirmation(const List<Ref<LimitedShopItem>>& items) {
    auto rankOf = [](const LimitedShopItem& item) {
        return item.highlight ? 0 : item.presentType == PresentType::JEWEL_PAID ? 2 : 1;
    };
    items.sort([rankOf](const Ref<LimitedShopItem>& a, const Ref<LimitedShopItem>& b) {
        if (a->highlight && b->highlight) return a->index < b->index;
        return rankOf(*a) < rankOf(*b);
    });
}

void LimitedShopManager::OnLimitedShopBtnTouch(int packId) {
    Ref<LimitedShopItemGroup> pack = UserDataManager::FindLimitedShopGroup(packId);
    if (pack->IsPurchaseToLimit())
        return logWarning("limited pack " + std::to_string(packId) + " is sold out, and was touched");
    sortForConfirmation(pack->items);
    confirmPopup = PopupManager::Instance()->CreatePopup<UiLimitedShopConfirmPopup>(true);
    confirmPopup->Init(*pack, {this, [this, packId] { OnLimitedShopConfirmPurchase(packId); }});
}

void LimitedShopManager::CloseConfirmPopup() {
    if (confirmPopup) confirmPopup->object.get<UiPopupScript>()->Close();
    confirmPopup = nullptr;
}

void LimitedShopManager::OnLimitedShopConfirmPurchase(int packId) {
    Ref<LimitedShopItemGroup> pack = UserDataManager::FindLimitedShopGroup(packId);
    List<Ref<PresentBoxItem>> goods;
    for (const Ref<LimitedShopItem>& item : pack->items)
        goods.add(make<PresentBoxItem>(item->presentAmount, item->presentCode, item->presentType));
    if (!IapShopModule::CheckCanBuy(pack->productId) || !ShopPurchase::CheckItemsCrossMaxAndShopPopup(goods))
        return;
    CloseConfirmPopup();
    // The purchase runs on the shop's page, since a group's own routines end when the group is hidden.
    purchasing = UiShopArea::instance->start(Buy(packId, pack->productId));
}

Routine LimitedShopManager::Buy(int packId, std::string productId) {
    InputBlock block("limitedShopManager");
    ServerReply reply = IapShopModule::BuyProduct(productId);
    co_await reply;
    if (!reply.ok()) co_return;
    if (Ref<LimitedShopItemGroup> pack = UserDataManager::FindLimitedShopGroup(packId))
        pack->IncreasePurchaseCount();
    RefreshButtons();
}
