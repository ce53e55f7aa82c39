#pragma once

#include "net/NetworkCallback.h"
#include "net/NetworkManager.h"
#include "net/wire/PurchaseApi.h"

struct UpdatedStatus;

// Calls of the shops that several features need, as `NetworkManager::shopModule`. What an answer brings is in
// the player's state before the callback comes; a failure leaves that as it was.
class ShopModule {
public:
    explicit ShopModule(const Handle<NetworkManager>& through) : network(through) {}

    // Packs for money that are on sale now; with a receipt, also the one that it has paid for.
    void GetLimitedShopList(const NetworkCallback& callback);
    void GetLimitedShopList(const NetworkCallback& callback, const AndroidReceipt& receipt);
    void GetLimitedShopList(const NetworkCallback& callback, const iOSReceipt& receipt);
    // Offers for coins and jewels. What is in a bought box stands in
    // SessionData::virtualCurrencyLimitedShopBox.
    void GetVirtualCurrencyLimitedShopsCurrent(const NetworkCallback& callback);
    void BuyVirtualCurrencyLimitedShopItem(int itemId, std::int64_t purchaseTime, const UpdatedStatus& status,
                                           const NetworkCallback& callback);
    void CheckAllShops(const NetworkCallback& callback = {});  // the player has looked at what is new
    void CheckWelcomePackageRemindPopup(int packageId, const NetworkCallback& callback = {});
    void ReservePurchaseTargetCharaDress(int dressId,
                                         const NetworkCallback& callback);  // the next payment is for it

private:
    void GetLimitedShopList(const GetLimitedShopListReq& request, const NetworkCallback& callback);
    Handle<NetworkManager> network;
};
