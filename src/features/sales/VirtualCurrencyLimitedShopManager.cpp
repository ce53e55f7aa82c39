#include "features/sales/VirtualCurrencyLimitedShopManager.h"

#include "core/GameData.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/SessionData.h"
#include "core/records/VirtualCurrencyLimitedShopData.h"
#include "engine/base/Fields.h"
#include "features/shop/ShopPurchase.h"
#include "features/shop/UiShopArea.h"
#include "features/shop/UiShopItemConfirmPopup.h"
#include "net/ShopModule.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/rewards/PresentRewards.h"

COMPONENT(VirtualCurrencyLimitedShopManager, AbstractLimitedShopManager)

static ShopPrice priceOf(const VirtualCurrencyLimitedShopItem& item) {
    bool isInCoins = item.priceType == VirtualCurrencyLimitedShopPriceType::COIN;
    return {isInCoins ? ShopCurrencyType::COIN : ShopCurrencyType::JEWEL, item.price};
}

// ---- What is on sale
List<UiLimitedShopGroup::InitData> VirtualCurrencyLimitedShopManager::CreateShopGroupInitDatas() {
    List<UiLimitedShopGroup::InitData> sales;
    for (const auto& shop : OpenOnes(GameData::INSTANCE->virtualCurrencyLimitedShopData->limitedShopList))
        sales.add(DataOf(*shop));
    return sales;
}

UiLimitedShopGroup::InitData VirtualCurrencyLimitedShopManager::DataOf(
    const VirtualCurrencyLimitedShop& shop) {
    UiLimitedShopGroup::InitData sale{.id = shop.id, .title = shop.title, .endTime = shop.endTime};
    for (const Ref<VirtualCurrencyLimitedShopItem>& item : shop.limitedShopItems) {
        Ref<LimitedShopItem> thing = make<LimitedShopItem>();
        thing->highlight = true;  // the large button shows it as its main item
        thing->presentType = item->presentType;
        thing->presentCode = item->presentCode;
        thing->presentAmount = item->presentAmount;
        sale.buttonDatas.add(
            {.id = item->id,
             .title = item->text,
             .price = priceOf(*item),
             .items = {thing},
             .state = GetStateOf(item->id),
             .OnBtnTouch = {this, [this, end = shop.endTime](int id) { OnLimitedShopBtnTouch(id, end); }}});
    }
    return sale;
}

UiLimitedShopButton::State VirtualCurrencyLimitedShopManager::GetStateOf(int itemId) const {
    Ref<VirtualCurrencyLimitedShopItem> item = UserDataManager::FindVirtualCurrencyShopItem(itemId);
    if (!item) return {};
    return {item->GetRemainingPurchaseCount(),
            UserDataManager::HasAlready(item->presentType, item->presentCode)};
}

ServerReply VirtualCurrencyLimitedShopManager::SendGetShopsRequest() {
    return NetworkManager::Instance()->shopModule->GetVirtualCurrencyLimitedShopsCurrent();
}

// ---- Buying
void VirtualCurrencyLimitedShopManager::CloseConfirmPopup() {
    if (auto question = PopupManager::Instance()->GetPopup<UiShopItemConfirmPopup>()) question->Close();
}

void VirtualCurrencyLimitedShopManager::OnLimitedShopBtnTouch(int itemId, std::int64_t endTime) {
    Ref<VirtualCurrencyLimitedShopItem> item = UserDataManager::FindVirtualCurrencyShopItem(itemId);
    ShopGoods goods;
    goods.reward = *item->Reward();
    goods.price = priceOf(*item);
    goods.stockCount = item->GetRemainingPurchaseCount();
    goods.endTime = endTime;
    goods.place = FindLimitedShopButton(itemId)->object.center();
    goods.OnPurchaseConfirm = {this,
                               [this, itemId](const Ref<UpdatedStatus>& status) { Buy(itemId, *status); }};
    ShopPurchase::OnShopButtonClick(goods);
}

void VirtualCurrencyLimitedShopManager::Buy(int itemId, const UpdatedStatus& status) {
    Ref<VirtualCurrencyLimitedShopItem> item = UserDataManager::FindVirtualCurrencyShopItem(itemId);
    item->IncreasePurchaseCount();
    RefreshButtons();
    ServerReply reply = NetworkManager::Instance()->shopModule->BuyVirtualCurrencyLimitedShopItem(
        itemId, CommonUtil::DeviceTime(), status);
    // OpenBox runs on the shop's page, since a group's own routines end when the group is hidden.
    if (item->presentType == PresentType::PRESENT_BOX) UiShopArea::instance->start(OpenBox(reply));
}

Routine VirtualCurrencyLimitedShopManager::OpenBox(ServerReply reply) {
    InputBlock block("virtualCurrencyLimitedShopManager");
    co_await reply;
    if (!reply.ok()) co_return;
    co_await block.ReleaseAndWait();
    auto box = std::exchange(GameData::INSTANCE->sessionData->virtualCurrencyLimitedShopBox, nullptr);
    PresentRewards::AddRewardsIncrementQuestAndShowPresentAnimation(box->boxId, box->items);
}
