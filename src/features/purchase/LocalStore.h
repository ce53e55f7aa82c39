#pragma once

#include "app/services/PlatformStore.h"
#include "core/StoreOrder.h"

struct LocalProduct;

// Stands in for the platform's store on devices that have none. No money is charged, and its window says so;
// apart from that it behaves like a real store: it writes receipts, and delivers with each start what the
// game hasn't confirmed yet. But it never renews a course.
class LocalStore : public PlatformStore {
public:
    // How the next purchase arrives; only tests and development tools change it.
    enum class Delivery {
        AT_ONCE,
        TWICE,
        PAID_LATER,  // it is delivered as not yet paid, until the next start
        NEXT_START   // it isn't delivered until then, as if the game had ended after the payment
    };
    Delivery delivery = Delivery::AT_ONCE;

    void Initialize(const List<std::string>& consumables, const List<std::string>& subscriptions) override;
    void InitiatePurchase(const std::string& productId) override;
    void ConfirmPendingPurchase(const IapProduct& product) override;
    void RefreshAppReceipt(const Action<bool>& onOver) override { onOver(true); }
    void FetchAdditionalProducts(const List<std::string>& ids, const Action<bool>& onOver) override;
    std::string GetTransactionReceipt(const IapProduct& product) const override { return product.receipt; }

private:
    void Sell(const LocalProduct& product);
    List<Ref<IapProduct>> products;
    List<std::string> courses;
};
