#include "features/shop/ShopPurchase.h"

#include "core/MaxDirectory.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/tables/LocalizeHolder.h"
#include "features/shop/UiShopItemConfirmPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/rewards/PresentRewards.h"

void ShopPurchase::OnShopButtonClick(ShopGoods goods) {
    auto popups = PopupManager::Instance();
    // A second finger can touch a button while the question about another is already open.
    if (goods.IsGone() || popups->GetPopup<UiShopItemConfirmPopup>()) return;
    if (goods.price.isFree()) return ProcessPurchase(goods);
    popups->CreatePopup<UiShopItemConfirmPopup>(true)->Init(goods);
}

void ShopPurchase::ProcessPurchase(ShopGoods goods) {
    if (goods.IsGone()) return;  // the question closes by itself
    auto popups = PopupManager::Instance();
    List<Ref<PresentBoxItem>> rewards{make<PresentBoxItem>(goods.reward)};
    if (goods.bonusAmount > 0)
        rewards.add(
            make<PresentBoxItem>(goods.bonusAmount, goods.reward.presentCode, PresentType::JEWEL_FREE));
    if (!CheckItemsCrossMaxAndShopPopup(rewards)) return;
    if (!goods.price.CanPay({popups, [goods] { ProcessPurchase(goods); }})) return;
    if (auto question = popups->GetPopup<UiShopItemConfirmPopup>()) question->Close();
    if (goods.price.currency == ShopCurrencyType::REAL) return goods.OnPurchaseConfirm(nullptr);
    goods.price.Pay();
    PresentRewards::From from(goods.place);  // for the icons of what is given below
    goods.OnPurchaseConfirm(UserDataManager::AddPresentItems(rewards, false));
}

// ---- Room

// Equal things share their room, and so do all jewels, and all products in the warehouse.
static bool shareTheirRoom(const PresentBoxItem& a, const PresentBoxItem& b) {
    auto isJewel = [](const PresentBoxItem& item) {
        return item.presentType == PresentType::JEWEL_FREE || item.presentType == PresentType::JEWEL_PAID;
    };
    auto isProduct = [](const PresentBoxItem& item) {
        return item.presentType == PresentType::ITEM && UserDataManager::IsProductionItem(item.presentCode);
    };
    return (isJewel(a) && isJewel(b)) || (isProduct(a) && isProduct(b)) ||
           (a.presentType == b.presentType && a.presentCode == b.presentCode);
}
static List<PresentBoxItem> sumUp(const List<Ref<PresentBoxItem>>& items) {
    List<PresentBoxItem> sums;
    for (const Ref<PresentBoxItem>& item : items) {
        PresentBoxItem* same = nullptr;
        for (PresentBoxItem& sum : sums)
            if (shareTheirRoom(sum, *item)) same = &sum;
        if (!same) {
            sums.add(*item);
            continue;
        }
        same->presentAmount += item->presentAmount;
        // There is more room for jewels that are paid for.
        if (item->presentType == PresentType::JEWEL_PAID) same->presentType = PresentType::JEWEL_PAID;
    }
    return sums;
}

bool ShopPurchase::CheckItemsCrossMaxAndShopPopup(const List<Ref<PresentBoxItem>>& items) {
    for (const PresentBoxItem& sum : sumUp(items)) {
        if (MaxDirectory::CheckWontGoOverMax(sum.presentType, sum.presentCode, sum.presentAmount)) continue;
        bool isItem = sum.presentType == PresentType::ITEM;
        if (isItem && UserDataManager::IsProductionItem(sum.presentCode))
            return false;  // the check has shown a popup already
        const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
        PopupManager::Instance()->CreateOkPopup()->SetBodyTextFromKey(
            "menu_shop_popup_cant_buy", texts.GetPresentTypeOrName(sum.presentType, sum.presentCode));
        return false;
    }
    return true;
}
