#include "features/purchase/ReceiptReader.h"

#include "app/services/PlatformStore.h"
#include "core/services/DeviceInfo.h"
#include "engine/base/Json.h"

static std::string payloadOf(const IapProduct& product) {
    return product.hasReceipt() ? fromJson<StoreReceipt>(product.receipt).Payload : "";
}
StorePayload readPayload(const IapProduct& product) {
    std::string payload = payloadOf(product);
    return payload.empty() ? StorePayload() : fromJson<StorePayload>(payload);
}
bool isPaid(const IapProduct& product) {
    if (service<DeviceInfo>().OS() == Platform::iOS) return true;
    std::string order = readPayload(product).json;  // empty without a receipt
    return !order.empty() && fromJson<StoreOrder>(order).purchaseState == StoreOrder::PAID;
}

AndroidReceipt CreateAndroidReceipt(const IapProduct& product, bool includePurchaseToken) {
    StorePayload payload = readPayload(product);
    AndroidReceipt receipt;
    receipt.productId = product.id;
    receipt.order = payload.json;
    if (!payload.json.empty()) receipt.orderId = fromJson<StoreOrder>(payload.json).orderId;
    receipt.signature = payload.signature;
    if (includePurchaseToken) receipt.purchaseToken = make<std::string>(product.transactionID);
    return receipt;
}
iOSReceipt CreateiOSReceipt(const IapProduct& product) {
    iOSReceipt receipt;
    receipt.productId = product.id;
    receipt.receiptData = payloadOf(product);
    receipt.transactionId = product.transactionID;
    receipt.transactionReceipt = service<PlatformStore>().GetTransactionReceipt(product);
    return receipt;
}
