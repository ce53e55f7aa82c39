/*
 * Names the fields of the order, payload and receipt, and signs an order with the MD5 of a fixed
 * prefix and its exact text.
 */
#include "core/StoreOrder.h"

#include "core/CryptoUtil.h"
#include "engine/base/Fields.h"

FIELDS(StoreOrder, orderId, productId, purchaseState, purchaseTime, expiryTime)
FIELDS(StorePayload, json, orderId, productId, skuDetails, signature)
FIELDS(StoreReceipt, Store, TransactionID, Payload)

std::string StoreOrder::Sign(const std::string& order) {
    return CryptoUtil::CreateMD5("local store " + order);
}
