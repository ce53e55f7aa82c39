/*
 * Turns calls of the shops into requests and hands them to `NetworkManager::Ask`, whose reply goes
 * straight back to the caller. Where a call changes what the player has or sees, a function passed
 * along copies that part of the answer into GameData. The calls without such a function give the
 * caller only success or failure. Values that the function needs later are captured by copy, since
 * it runs when this module's method has long returned.
 */
#include "net/ShopModule.h"

#include "core/GameData.h"
#include "core/UpdatedStatus.h"
#include "core/records/DressData.h"
#include "core/records/SessionData.h"
#include "net/wire/DressApi.h"
#include "net/wire/ShopApi.h"

ServerReply ShopModule::GetLimitedShopList(const GetLimitedShopListReq& request) {
    // The three public overloads end here, so the line-up is replaced in the same way with or
    // without a receipt.
    return network->Ask(Api::GetLimitedShopList, request,
                        [](auto& answer) { GameData::INSTANCE->limitedShopData = answer.limitedShopData; });
}
ServerReply ShopModule::GetLimitedShopList() {
    GetLimitedShopListReq request;
    request.getAt = Now::Time();
    return GetLimitedShopList(request);
}
ServerReply ShopModule::GetLimitedShopList(const AndroidReceipt& receipt) {
    GetLimitedShopListReq request;
    // The request holds its own copy of the receipt, so the caller's may go before the answer
    // comes. `getAt` isn't set on this path.
    request.androidReceipt = make<AndroidReceipt>(receipt);
    return GetLimitedShopList(request);
}
ServerReply ShopModule::GetLimitedShopList(const iOSReceipt& receipt) {
    GetLimitedShopListReq request;
    request.iosReceipt = make<iOSReceipt>(receipt);
    return GetLimitedShopList(request);
}

ServerReply ShopModule::GetVirtualCurrencyLimitedShopsCurrent() {
    GetVirtualCurrencyLimitedShopsReq request;
    request.getAt = Now::Time();
    return network->Ask(Api::GetVirtualCurrencyLimitedShops, request, [](auto& answer) {
        // The answer calls its field `limitedShopData` too, but it belongs to the other shop and
        // must not land in GameData's `limitedShopData`.
        GameData::INSTANCE->virtualCurrencyLimitedShopData = answer.limitedShopData;
    });
}
ServerReply ShopModule::BuyVirtualCurrencyLimitedShopItem(int itemId, std::int64_t purchaseTime,
                                                          const UpdatedStatus& status) {
    BuyVirtualCurrencyLimitedShopReq request;
    request.updatedStatus = status.ConvertToHash();
    request.itemId = itemId;
    request.purchaseTime = purchaseTime;
    return network->Ask(Api::BuyVirtualCurrencyLimitedShop, request, [](auto& answer) {
        // Each purchase overwrites the box of the one before, so read it once the reply has
        // succeeded and before buying again.
        GameData::INSTANCE->sessionData->virtualCurrencyLimitedShopBox = answer.box;
    });
}

ServerReply ShopModule::CheckAllShops() { return network->Ask(Api::CheckAllShops); }
ServerReply ShopModule::CheckWelcomePackageRemindPopup(int packageId) {
    CheckWelcomePackageRemindPopupReq request;
    request.packageId = packageId;
    return network->Ask(Api::CheckWelcomePackageRemindPopup, request);
}
ServerReply ShopModule::ReservePurchaseTargetCharaDress(int dressId) {
    CharaDressPurchaseReserveReq request;
    request.dressId = dressId;
    // The answer itself isn't used: success alone marks the dress as in progress, and after a
    // failure the former id stays.
    return network->Ask(Api::CharaDressPurchaseReserve, request,
                        [dressId](auto&) { GameData::INSTANCE->dressData->inProgressDressID = dressId; });
}
