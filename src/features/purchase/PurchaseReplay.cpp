#include "features/purchase/PurchaseReplay.h"

#include "core/EventList.h"
#include "core/IapGoods.h"
#include "core/RoutineRunner.h"
#include "core/UserDataManager.h"
#include "core/records/LimitedShopEntity.h"
#include "core/records/PresentBoxItem.h"
#include "core/services/DeviceInfo.h"
#include "core/tables/LimitedIapHolder.h"
#include "engine/scene/Routine.h"
#include "features/purchase/IAPManager.h"
#include "features/purchase/IapShopModule.h"
#include "features/purchase/ReceiptReader.h"
#include "features/shop/ShopPurchase.h"
#include "net/ShopModule.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/rewards/PresentRewards.h"

using Product = IapGoods::ProductType;

namespace {

// The order in which purchases are completed. Limited packs are looked up in their table, as they may not be
// on sale any more.
int sortValue(const IapProduct& product) {
    if (LimitedIapHolder::INSTANCE->FindByProductId(product.id)) return 1;
    switch (IapGoods::Find(product.id).productType) {
        case Product::JEWEL: return 0;
        case Product::WELCOME_PACK: return 2;
        case Product::CHARA_DRESS: return 3;
        case Product::SUBSCRIPTION: return 4;
        default: return 100;
    }
}

// Shows the receipt to the server, which knows whether it has had the receipt before, and which limited pack
// was paid for. Its answer replaces the list of packs in GameData, where IapGoods::Find looks for that pack.
ServerReply showReceipt(const IapProduct& product) {
    ShopModule& shops = *NetworkManager::Instance()->shopModule;
    return service<DeviceInfo>().OS() == Platform::iOS
               ? shops.GetLimitedShopList(CreateiOSReceipt(product))
               : shops.GetLimitedShopList(CreateAndroidReceipt(product, false));
}
// False if the player must make room first; a popup says so.
bool canHold(const LimitedShopItemGroup& pack) {
    List<Ref<PresentBoxItem>> items;
    for (const Ref<LimitedShopItem>& item : pack.items)
        if (item->presentType == PresentType::ITEM)
            items.add(make<PresentBoxItem>(item->presentAmount, item->presentCode, item->presentType));
    return ShopPurchase::CheckItemsCrossMaxAndShopPopup(items);
}

Routine completeAll() {
    InputBlock block("shopAreaBlockKey");
    List<Ref<IapProduct>> products = IAPManager::Instance()->GetPendingPaidProducts();
    products.sort(
        [](const Ref<IapProduct>& a, const Ref<IapProduct>& b) { return sortValue(*a) < sortValue(*b); });
    for (const Ref<IapProduct>& product : products) {
        if (LimitedIapHolder::INSTANCE->FindByProductId(product->id)) {
            ServerReply answer = showReceipt(*product);
            co_await answer;
            if (!answer.ok()) co_return;
        }
        IapGoods goods = IapGoods::Find(product->id);
        if (goods.productType == Product::INVALID) continue;
        if (goods.productType == Product::LIMITED_SHOP &&
            !canHold(*UserDataManager::FindLimitedShopGroup(goods.id)))
            continue;
        if (goods.productType == Product::WELCOME_PACK)
            UserDataManager::SetWelcomePackageStatusPurchased(goods.id);
        ServerReply reply = IapShopModule::Deliver(product, goods, true);
        co_await reply;
        bool goesOn = reply.ok() || (goods.productType == Product::SUBSCRIPTION &&
                                     IapShopModule::IsSettled(reply.errorCode()));
        if (!goesOn) co_return;  // an error's popup already leads to the title
        if (Ref<LimitedShopItemGroup> pack = UserDataManager::FindLimitedShopGroup(product->id))
            pack->IncreasePurchaseCount();
        if (goods.productType == Product::CHARA_DRESS) service<PaidDresses>().ShowObtained(goods.id);
    }
    EventList::Raise(&EventList::OnRefreshShopArea);
    co_await block.ReleaseAndWait();
    // If boxes are still to be opened, the icons fly after the last one.
    if (!UserDataManager::GetNumQueuedPresentOpens()) PresentRewards::ShowQueuedPresentMoveIcons();
}

Handle<UiOkPopup> tell(const char* body, const Action<>& onOk = {}) {
    auto popup = PopupManager::Instance()->CreateOkPopup(onOk);
    popup->SetTitleFromKey("popup_application_button_completepurchase");
    popup->SetBodyTextFromKey(body);
    return popup;
}
void startReplay() { RoutineRunner::StartStaticRoutine(completeAll()); }

void completeOrAsk() {
    IAPManager& store = *IAPManager::Instance();
    if (!store.AreTherePendingPaidProducts()) {
        tell("popup_completepurchase_message");
        return;
    }
    if (!store.AreTherePendingPaidCharaDressProduct() ||
        !UserDataManager::HasInvalidPurchaseReservationCharaDress())
        return startReplay();
    tell("popup_completepurchase_no_inprogress_dress", [] {
        service<PaidDresses>().Choose([] {
            if (!UserDataManager::HasInvalidPurchaseReservationCharaDress()) startReplay();
        });
    });
}

// The server may have taken a receipt without the game hearing of it. Such purchases are confirmed here, so
// that the player isn't promised them again. Courses are left out: completeAll() confirms those
// whose receipt the server has had.
Routine forgetWhatHasArrived() {
    InputBlock block("shopAreaBlockKey");
    for (const Ref<IapProduct>& product : IAPManager::Instance()->GetPendingPaidProducts()) {
        if (IapGoods::Find(product->id).productType == Product::SUBSCRIPTION) continue;
        ServerReply answer = showReceipt(*product);
        co_await answer;
        if (answer.errorCode() == PomuNetworkError::PURCHASE_CONFLICT)
            IapShopModule::ConfirmAndTrack(*product);
        else if (!answer.ok())
            co_return;
    }
    co_await block.ReleaseAndWait();
    completeOrAsk();
}

}  // namespace

void PurchaseReplay::Start() { RoutineRunner::StartStaticRoutine(forgetWhatHasArrived()); }
