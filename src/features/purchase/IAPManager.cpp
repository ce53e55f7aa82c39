#include "features/purchase/IAPManager.h"

#include "app/services/AttributionService.h"
#include "app/services/Offerwall.h"
#include "core/EventList.h"
#include "core/GameData.h"
#include "core/IapGoods.h"
#include "core/StoreOrder.h"
#include "core/records/LocalSaveData.h"
#include "core/records/SessionData.h"
#include "core/services/DeviceInfo.h"
#include "core/tables/SubscriptionCourseHolder.h"
#include "core/tables/TextFormat.h"
#include "engine/base/Fields.h"
#include "engine/base/Log.h"
#include "engine/scene/Templates.h"
#include "engine/system/AtStart.h"
#include "features/purchase/ReceiptReader.h"
#include "net/services/Store.h"

COMPONENT(IAPManager, Component)

struct StoreOfGame : Store {
    void Initialize(const List<std::string>& consumables, const List<std::string>& subscriptions) override {
        if (auto manager = IAPManager::Instance()) manager->Initialize(consumables, subscriptions);
    }
    void ClearPurchasingDatas() override {
        if (auto manager = IAPManager::Instance()) manager->ClearPurchasingDatas();
    }
};
static const AtStart atStart([] {
    newObject("IAPManager")->add<IAPManager>();
    provided<Store> = make<StoreOfGame>();
});

// ---- The store, and what it calls

void IAPManager::Initialize(const List<std::string>& consumables, const List<std::string>& subscriptions) {
    PlatformStore& store = service<PlatformStore>();
    store.onInitialized.remove(this);
    store.onInitializeFailed.remove(this);
    store.onPurchased.remove(this);
    store.onPurchaseFailed.remove(this);
    store.onInitialized.add({this, &IAPManager::OnInitialized});
    store.onInitializeFailed.add({this, &IAPManager::OnInitializeFailed});
    store.onPurchased.add({this, &IAPManager::ProcessPurchase});
    store.onPurchaseFailed.add({this, &IAPManager::OnPurchaseFailed});
    if (!GameData::INSTANCE->localSaveData->debugSkipIapInitialize)
        store.Initialize(consumables, subscriptions);
}

void IAPManager::OnInitialized(List<Ref<IapProduct>> forSale) {
    products = forSale;
    SessionData& session = *GameData::INSTANCE->sessionData;
    session.productDict = {};
    for (const Ref<IapProduct>& product : products)
        session.productDict.set(
            product->id, make<StoreProduct>(product->id, product->localizedPrice, float(product->price)));
    session.iapInitialised = true;
    EventList::Raise(&EventList::OnRefreshShopArea);
    RefreshSubscriptionReceipts({this, [](bool isFetched) {
                                     logInfo(isFetched ? "Fetched Additional Products"
                                                       : "Failed to Fetch Additional Products");
                                 }});
}
void IAPManager::OnInitializeFailed(std::string reason) { logWarning("The store can't be used: " + reason); }

// Receipts are never logged.
void IAPManager::ProcessPurchase(Ref<IapProduct> product) {
    logInfo("The store delivers " + product->id + ", transaction " + product->transactionID);
    if (product->hasReceipt()) pendingProductDict.set(product->transactionID, product);
    if (!current || resolvingProductId != product->id) return;
    current->product = product;
    current->isOver = true;
    current = nullptr;
}
void IAPManager::OnPurchaseFailed(std::string productId, std::string reason) {
    logInfo("Product " + productId + " wasn't bought: " + reason);
    if (!current || resolvingProductId != productId) return;
    current->isOver = true;
    current = nullptr;
}

// ---- Called by the game

Ref<IAPManager::Purchase> IAPManager::StartPurchase(const std::string& productId) {
    Ref<Purchase> purchase = current = make<Purchase>();
    resolvingProductId = productId;
    service<PlatformStore>().InitiatePurchase(productId);
    return purchase;
}

void IAPManager::ConfirmPendingPurchase(const IapProduct& product) {
    logInfo("Product " + product.id + " has arrived, transaction " + product.transactionID);
    pendingProductDict.remove(product.transactionID);
    service<PlatformStore>().ConfirmPendingPurchase(product);
}

void IAPManager::TrackPurchaseSuccess(const IapProduct& product, bool isSubscription, bool isRenewal) const {
    Map<std::string, std::string> values;
    values.set("af_content_id", product.id);
    values.set("af_order_id", product.transactionID);
    values.set("af_revenue", TextArgument(product.price).text);
    values.set("af_currency", product.isoCurrencyCode);
    if (isSubscription) values.set("renewal", isRenewal ? "true" : "false");
    service<AttributionService>().SendEvent(isSubscription ? "af_subscribe" : "af_purchase", values);

    if (service<DeviceInfo>().OS() == Platform::iOS)
        return service<Offerwall>().RecordPurchase(product.id, product.isoCurrencyCode, product.price,
                                                   product.transactionID);
    StorePayload payload = readPayload(product);
    service<Offerwall>().RecordPurchase(payload.skuDetails, payload.json, payload.signature);
}

// ---- Questions

bool IAPManager::IsPendingSendingProductId(const std::string& productId) const {
    for (auto [transaction, product] : pendingProductDict)
        if (product->id == productId) return true;
    return false;
}
List<Ref<IapProduct>> IAPManager::GetPendingPaidProducts() const {
    List<Ref<IapProduct>> paid;
    for (auto [transaction, product] : pendingProductDict)
        if (isPaid(*product)) paid.add(product);
    return paid;
}
bool IAPManager::AreTherePendingPaidCharaDressProduct() const {
    return bool(GetPendingPaidProducts().find(
        [](const Ref<IapProduct>& each) { return each->id == IapGoods::DressProductId(); }));
}
Ref<IapProduct> IAPManager::GetProductFromProductId(const std::string& productId) const {
    return products.find([&productId](const Ref<IapProduct>& each) { return each->id == productId; });
}
void IAPManager::RefreshSubscriptionReceipts(const Action<bool>& onOver) {
    service<PlatformStore>().FetchAdditionalProducts(
        SubscriptionCourseHolder::INSTANCE->FindUniqueProductIds(), onOver);
}
