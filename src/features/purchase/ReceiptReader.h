#pragma once

#include "core/StoreOrder.h"
#include "net/wire/PurchaseApi.h"

struct IapProduct;

// What the store's receipts say, and the form in which the server takes them.
StorePayload readPayload(const IapProduct& product);
bool isPaid(const IapProduct& product);  // on Android, a payment can take days
AndroidReceipt CreateAndroidReceipt(const IapProduct& product, bool includePurchaseToken);
iOSReceipt CreateiOSReceipt(const IapProduct& product);
