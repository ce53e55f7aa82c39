#include "net/ShopModule.h"

#include "core/GameData.h"
#include "core/UpdatedStatus.h"
#include "core/records/DressData.h"
#include "core/records/SessionData.h"
#include "net/wire/DressApi.h"
#include "net/wire/ShopApi.h"

void ShopModule::GetLimitedShopList(const GetLimitedShopListReq& request, const NetworkCallback& callback) {
    network->Post(Api::GetLimitedShopList, request, callback,
                  {network, [](Ref<GetLimitedShopListRes> answer) {
                       GameData::INSTANCE->limitedShopData = answer->limitedShopData;
                   }});
}
void ShopModule::GetLimitedShopList(const NetworkCallback& callback) {
    GetLimitedShopListReq request;
    request.getAt = Now::Time();
    GetLimitedShopList(request, callback);
}
void ShopModule::GetLimitedShopList(const NetworkCallback& callback, const AndroidReceipt& receipt) {
    GetLimitedShopListReq request;
    request.androidReceipt = make<AndroidReceipt>(receipt);
    GetLimitedShopList(request, callback);
}
void ShopModule::GetLimitedShopList(const NetworkCallback& callback, const iOSReceipt& receipt) {
    GetLimitedShopListReq request;
    request.iosReceipt = make<iOSReceipt>(receipt);
    GetLimitedShopList(request, callback);
}

void ShopModule::GetVirtualCurrencyLimitedShopsCurrent(const NetworkCallback& callback) {
    GetVirtualCurrencyLimitedShopsReq request;
    request.getAt = Now::Time();
    network->Post(Api::GetVirtualCurrencyLimitedShops, request, callback,
                  {network, [](Ref<GetVirtualCurrencyLimitedShopsRes> answer) {
                       GameData::INSTANCE->virtualCurrencyLimitedShopData = answer->limitedShopData;
                   }});
}
void ShopModule::BuyVirtualCurrencyLimitedShopItem(int itemId, std::int64_t purchaseTime,
                                                   const UpdatedStatus& status,
                                                   const NetworkCallback& callback) {
    BuyVirtualCurrencyLimitedShopReq request;
    request.updatedStatus = status.ConvertToHash();
    request.itemId = itemId;
    request.purchaseTime = purchaseTime;
    network->Post(Api::BuyVirtualCurrencyLimitedShop, request, callback,
                  {network, [](Ref<BuyVirtualCurrencyLimitedShopRes> answer) {
                       GameData::INSTANCE->sessionData->virtualCurrencyLimitedShopBox = answer->box;
                   }});
}

void ShopModule::CheckAllShops(const NetworkCallback& callback) {
    network->Post(Api::CheckAllShops, {}, callback);
}
void ShopModule::CheckWelcomePackageRemindPopup(int packageId, const NetworkCallback& callback) {
    CheckWelcomePackageRemindPopupReq request;
    request.packageId = packageId;
    network->Post(Api::CheckWelcomePackageRemindPopup, request, callback);
}
void ShopModule::ReservePurchaseTargetCharaDress(int dressId, const NetworkCallback& callback) {
    CharaDressPurchaseReserveReq request;
    request.dressId = dressId;
    network->Post(Api::CharaDressPurchaseReserve, request, callback,
                  {network, [dressId](Ref<ApiResponse>) {
                       GameData::INSTANCE->dressData->inProgressDressID = dressId;
                   }});
}
