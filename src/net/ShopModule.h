#pragma once

#include "net/NetworkManager.h"
#include "net/wire/PurchaseApi.h"

struct UpdatedStatus;

// Calls of the shops that several features need, as `NetworkManager::shopModule`. What an answer brings is in
// the player's state before the caller goes on; a failure leaves that as it was.
class ShopModule {
public:
    explicit ShopModule(const Handle<NetworkManager>& through) : network(through) {}

    // Packs for money that are on sale now; with a receipt, also the one that it has paid for.
    ServerReply GetLimitedShopList();
    ServerReply GetLimitedShopList(const AndroidReceipt& receipt);
    ServerReply GetLimitedShopList(const iOSReceipt& receipt);
    // Offers for coins and jewels. What is in a bought box stands in
    // SessionData::virtualCurrencyLimitedShopBox.
    ServerReply GetVirtualCurrencyLimitedShopsCurrent();
    ServerReply BuyVirtualCurrencyLimitedShopItem(int itemId, std::int64_t purchaseTime,
                                                  const UpdatedStatus& status);
    ServerReply CheckAllShops();  // the player has looked at what is new
    // The popup that reminds of this pack was shown; it comes only once.
    ServerReply CheckWelcomePackageRemindPopup(int packageId);
    ServerReply ReservePurchaseTargetCharaDress(int dressId);  // the next dress to be paid for

private:
    ServerReply GetLimitedShopList(const GetLimitedShopListReq& request);
    Handle<NetworkManager> network;
};
