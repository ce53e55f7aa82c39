#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/base/Service.h"

// A product of the platform's store, with the receipt if it was bought.
struct IapProduct {
    std::string id;
    std::string localizedPrice;  // "$1.99", as the store writes it
    double price = 0;
    std::string isoCurrencyCode;
    std::string transactionID;
    std::string receipt;  // a JSON text; empty if it wasn't bought. Never log it.

    bool hasReceipt() const { return !receipt.empty(); }
};

// The platform's store. It may deliver at any time, also what was bought long ago, and does so again after
// each start until the purchase is confirmed. Without a store nothing can be bought.
struct PlatformStore {
    virtual ~PlatformStore() = default;
    // Answers with onInitialized or onInitializeFailed, perhaps much later.
    virtual void Initialize(const List<std::string>& /*consumables*/,
                            const List<std::string>& /*subscriptions*/) {
        onInitializeFailed.raise("there is no store");
    }
    virtual void InitiatePurchase(const std::string& productId) {
        onPurchaseFailed.raise(productId, "no store");
    }
    virtual void ConfirmPendingPurchase(const IapProduct& /*product*/) {}
    // Both fetch the newest receipts: the first for everything that was bought on this account, the second
    // for the subscriptions with these product ids. `onOver` tells whether that worked.
    virtual void RefreshAppReceipt(const Action<bool>& onOver) { onOver(false); }
    virtual void FetchAdditionalProducts(const List<std::string>& /*ids*/, const Action<bool>& onOver) {
        onOver(false);
    }
    virtual std::string GetTransactionReceipt(const IapProduct& /*product*/) const { return ""; }

    Event<List<Ref<IapProduct>>> onInitialized;  // with all that is for sale
    Event<std::string> onInitializeFailed;       // with the reason
    Event<Ref<IapProduct>> onPurchased;
    // With the product's id and the reason; also if the player has cancelled the purchase.
    Event<std::string, std::string> onPurchaseFailed;
};
