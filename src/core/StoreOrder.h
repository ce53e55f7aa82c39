#pragma once

#include <cstdint>
#include <string>

// What a receipt says of a purchase. It travels as a JSON text of its own, which its signature belongs to.
struct StoreOrder {
    static constexpr int PAID = 0, PENDING = 1;

    std::string orderId, productId;
    int purchaseState = PAID;
    std::int64_t purchaseTime = 0;
    std::int64_t expiryTime = 0;  // of a subscription

    // As the local store does it. There is no secret in it, since nothing is paid for there.
    static std::string Sign(const std::string& order);
};

// What stands around the order, and around that.
struct StorePayload {
    std::string json;  // the order
    std::string orderId, productId, skuDetails, signature;
};
struct StoreReceipt {
    std::string Store, TransactionID;
    std::string Payload;  // a JSON text as well
};
