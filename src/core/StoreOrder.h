#pragma once

#include <cstdint>
#include <string>

// What a receipt says of a purchase. It is sent as a JSON text, to which the signature belongs.
struct StoreOrder {
    static constexpr int PAID = 0, PENDING = 1;

    std::string orderId, productId;
    int purchaseState = PAID;
    std::int64_t purchaseTime = 0;
    std::int64_t expiryTime = 0;  // of a subscription

    // The signature of LocalStore, which simulates a store. It needs no secret, since nothing is paid there.
    static std::string Sign(const std::string& order);
};

// A receipt of the store contains a payload, and the payload an order, each as a JSON text.
struct StorePayload {
    std::string json;  // the order
    std::string orderId, productId, skuDetails, signature;
};
struct StoreReceipt {
    std::string Store, TransactionID;
    std::string Payload;  // a StorePayload, as a JSON text
};
