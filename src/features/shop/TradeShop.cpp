#include "features/shop/TradeShop.h"

#include "core/CommonUtil.h"
#include "core/RecycleShop.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/PointTradeShopHolder.h"
#include "core/tables/RecycleShopHolder.h"
#include "engine/base/Fields.h"
#include "features/shop/UiRecycleHistoryPopup.h"
#include "features/shop/UiShopButton.h"
#include "features/shop/UiShopMenuGroup.h"
#include "ui/buttons/RadioButton.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"

COMPONENT(TradeShop, ShopGroup)
FIELDS(TradeShop, goods, button, mileTab, btnRecycleShopHistory)
HANDLERS(TradeShop, OnPointTradeShopTabSetDown, OnBtnRecycleTab, RefreshPrices, OnBtnRecycleShopHistory)

static bool hasHadClovers() {
    return UserDataManager::GetSubscriptionPoint() > 0 || UserDataManager::GetPurchasedSubscriptions().size();
}
bool TradeShop::InitContents() {
    bool recycles = UserDataManager::IsRecycleUnlocked();
    if (!recycles && !hasHadClovers()) return false;
    if (!recycles) mileTab->SetDown();
    Fill();
    return true;
}

void TradeShop::OnPointTradeShopTabSetDown(int list) {
    activeTradeShopList = TradeShopListType(list);
    Fill();
}

void TradeShop::OnBtnRecycleTab() {
    if (!UserDataManager::IsRecycleUnlocked())
        PopupManager::Instance()->CreateOkPopup()->SetBodyTextFromKey("menu_deco_recycle_unlock_condition");
}

void TradeShop::RefreshPrices() { goods->RefreshPrices(); }
void TradeShop::OnBtnRecycleShopHistory() {
    PopupManager::Instance()->CreatePopup<UiRecycleHistoryPopup>(true);
}

void TradeShop::Fill() {
    std::int64_t now = CommonUtil::DeviceTime();
    bool isForRecycled = activeTradeShopList == TradeShopListType::RECYCLE_SHOP;
    btnRecycleShopHistory->show(isForRecycled);
    goods->DestroyContents();
    if (isForRecycled)
        for (const Ref<RecycleShopJson>& row :
             RecycleShopHolder::INSTANCE->FindByDow(RecycleShop::GetDayOfWeek(now)))
            AddRecycleOffer(row, now);
    else
        for (const Ref<PointTradeShop>& row : PointTradeShopHolder::INSTANCE->FindAll()) AddPointOffer(row);
    goods->Init();
}

void TradeShop::Add(const ShopGoods& offer, bool isSoldOut) {
    auto shown = goods->Add(button, offer);
    if (isSoldOut || UserDataManager::HasAlready(offer.reward.presentType, offer.reward.presentCode))
        shown->SetDisabled(LocalizeHolder::INSTANCE->GetText(isSoldOut ? "menu_shop_label_purchased"
                                                                       : "menu_shop_label_obtain"));
}

void TradeShop::AddRecycleOffer(const Ref<RecycleShopJson>& row, std::int64_t now) {
    ShopGoods offer;
    offer.reward = {row->present_count, row->present_id_in_type, row->present_type};
    offer.price = {ShopCurrencyType::RECYCLE, row->GetRecyclePointCost()};
    offer.stockCount = RecycleShop::RecycleShopStockCount(*row, now);
    offer.discount = row->discount;
    if (row->dow != RecycleShopJson::EVERY_DAY) {
        offer.rightTopText =
            LocalizeHolder::INSTANCE->GetText("menu_shop_recycle_daylimited_" + std::to_string(row->dow));
        // The end of the day in Japan.
        offer.endTime = (CommonUtil::JapanDay(now) + 1) * CommonUtil::DAY - CommonUtil::JST_OFFSET;
    }
    offer.OnPurchaseConfirm = {this, [this, row, reward = offer.reward](const Ref<UpdatedStatus>& status) {
                                   RecycleShopReq request;
                                   request.recycleShopId = row->id;
                                   request.purchasedAt = CommonUtil::DeviceTime();
                                   status->UpdateRecyclePoint();
                                   request.updatedStatus = status->ConvertToHash();
                                   RecycleShop::AddTradeHistory(*row, request.purchasedAt);
                                   Report(Api::RecycleShop, request, reward);
                                   Fill();
                               }};
    Add(offer, RecycleShop::IsReachedTradeCountWeekLimit(*row, now));
}

void TradeShop::AddPointOffer(const Ref<PointTradeShop>& row) {
    ShopGoods offer;
    offer.reward = {row->count, row->present_id_in_type, row->present_type};
    offer.price = {ShopCurrencyType::POINT, row->point};
    offer.OnPurchaseConfirm = {this, [this, row, reward = offer.reward](const Ref<UpdatedStatus>& status) {
                                   PointShopBuyReq request;
                                   request.pointShopId = row->id;
                                   status->UpdatePoint();
                                   request.updatedStatus = status->ConvertToHash();
                                   Report(Api::PointShopBuy, request, reward);
                                   Fill();
                               }};
    Add(offer, false);
}
