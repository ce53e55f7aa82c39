#pragma once

#include "app/services/PlatformStore.h"
#include "core/SingletonComponent.h"
#include "engine/base/Map.h"
#include "engine/scene/Routine.h"

// The game's side of the platform's store. A purchase stays open there until the game's server has taken its
// receipt. Until then the store delivers it with each start, and the player can have it completed
// (PurchaseReplay.h); the same product can't be bought again meanwhile.
class IAPManager : public SingletonComponent<IAPManager> {
public:
    void Initialize(const List<std::string>& consumables, const List<std::string>& subscriptions);

    // ---- Buying. Features call IapShopModule::BuyProduct instead, which also delivers the goods.
    struct Purchase {
        bool isOver = false;
        Ref<IapProduct> product;  // none unless it was bought; isPaid() tells whether it is paid for yet
    };
    Ref<Purchase> StartPurchase(const std::string& productId);
    void ConfirmPendingPurchase(const IapProduct& product);
    void TrackPurchaseSuccess(const IapProduct& product, bool isSubscription, bool isRenewal) const;
    void ClearPurchasingDatas() { current = nullptr; }  // forgets the running purchase

    // ---- Questions
    bool IsPendingSendingProductId(const std::string& productId) const;
    List<Ref<IapProduct>> GetPendingPaidProducts() const;
    bool AreTherePendingPaidProducts() const { return GetPendingPaidProducts().size() > 0; }
    bool AreTherePendingPaidCharaDressProduct() const;
    // None while the store isn't ready, or if it doesn't sell this product. A course comes with the
    // receipt that the last refresh has found, if there is one.
    Ref<IapProduct> GetProductFromProductId(const std::string& productId) const;
    void RefreshSubscriptionReceipts(const Action<bool>& onOver);  // asks the store for them

private:
    void OnInitialized(List<Ref<IapProduct>> forSale);
    void OnInitializeFailed(std::string reason);
    void ProcessPurchase(Ref<IapProduct> product);
    void OnPurchaseFailed(std::string productId, std::string reason);

    List<Ref<IapProduct>> products;
    // Delivered, but not confirmed yet; by transaction id.
    Map<std::string, Ref<IapProduct>> pendingProductDict;
    std::string resolvingProductId;  // the product of `current`
    Ref<Purchase> current;
};
