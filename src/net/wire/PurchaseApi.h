/*
 * Declares the messages for jewels, limited shops, welcome packages and subscriptions, with a
 * separate request for each store, since the two receipts have different fields. Purchase requests
 * start with an allocated, empty receipt that the caller fills in. The Endpoint constants bind the
 * requests to their paths, and some also list error codes from PomuNetworkError that the calling
 * code deals with itself.
 */
#pragma once

#include "engine/base/List.h"
#include "net/wire/ApiRequest.h"
#include "net/wire/ApiResponse.h"
#include "net/wire/Endpoint.h"
#include "net/wire/PomuNetworkError.h"

struct LimitedShopEntity;
struct LimitedShopPresentBoxList;
struct PresentBoxItem;
struct SubscriptionData;
struct WelcomePackageData;

// What is bought in the platform's store. The game passes the store's receipts on as they are; the server
// checks them.

struct AndroidReceipt {
    std::string productId;
    std::string order;  // the purchase data, which is a JSON text of its own
    std::string orderId;
    std::string signature;
    // Held by Ref so that a purchase without a token is told apart from one with an empty string.
    Ref<std::string> purchaseToken;  // for subscriptions only
};
struct iOSReceipt {
    std::string productId;
    std::string receiptData;
    std::string transactionId;
    std::string transactionReceipt;
};

struct GetPayShopEnabledReq {
    // Reads the saved id, where the subscription requests below use Now::UserId().
    int userId = Now::SavedUserId();
    int platform = 0;
};
struct GetPayShopEnabledRes : ApiResponse {
    bool enable = false;
};

struct BuyJewelAndroidReq : UpdatedStatusRequest {
    // Allocated along with the request, so its members can be set directly; a new request never
    // shares a receipt with another.
    Ref<AndroidReceipt> androidReceipt = make<AndroidReceipt>();
};
struct BuyJeweliOSReq : UpdatedStatusRequest {
    Ref<iOSReceipt> iosReceipt = make<iOSReceipt>();
};

// Both receipts start as null, so a request left as it is carries no purchase to complete. This
// differs from the buying requests, whose receipts exist from the start.
struct GetLimitedShopListReq : ApiRequest {
    int id = 0;
    std::int64_t getAt = 0;
    // One of the receipts is set to complete a purchase of any kind that was interrupted. The server refuses
    // it with PURCHASE_CONFLICT if the player has received those goods already.
    Ref<AndroidReceipt> androidReceipt;
    Ref<iOSReceipt> iosReceipt;
};
struct GetLimitedShopListRes : ApiResponse {
    Ref<LimitedShopEntity> limitedShopData;
};
struct BuyLimitedShopiOSReq : UpdatedStatusRequest {
    int shopGroupId = 0;
    Ref<iOSReceipt> iosReceipt = make<iOSReceipt>();
};
// Inherits the shop group and the digest from the iOS request. The inherited iosReceipt is an
// allocated object with empty strings, not null.
struct BuyLimitedShopAndroidReq : BuyLimitedShopiOSReq {  // the other receipt stays empty
    Ref<AndroidReceipt> androidReceipt = make<AndroidReceipt>();
};
struct BuyLimitedShopRes : ApiResponse {
    Ref<LimitedShopPresentBoxList> boxList;
};

// Holds what both stores need; the derived types add just the receipt of their own store.
struct BuyWelcomePackageReq : UpdatedStatusRequest {
    int packageId = 0;
    // Stands beside the receipt's own `productId`, so the caller sets both.
    std::string productId;
};
struct BuyWelcomePackageAndroidReq : BuyWelcomePackageReq {
    Ref<AndroidReceipt> androidReceipt = make<AndroidReceipt>();
};
struct BuyWelcomePackageiOSReq : BuyWelcomePackageReq {
    Ref<iOSReceipt> iosReceipt = make<iOSReceipt>();
};
struct BuyWelcomePackageRes : ApiResponse {
    List<Ref<PresentBoxItem>> boxItems;
};
struct CheckWelcomePackageRemindPopupReq : ApiRequest {
    int packageId = 0;
};
struct GetWelcomePackageDataRes : ApiResponse {
    Ref<WelcomePackageData> welcomePackageData;
};

// A subscription is bought, renewed once the store has renewed it, or taken over from another account.
struct AndroidIapSubscribeReq {
    // Set here directly, as this type doesn't derive from ApiRequest.
    int userId = Now::UserId();
    // Starts at 0, so the caller names the course for a purchase, a renewal and a migration alike.
    int courseId = 0;
    Ref<AndroidReceipt> androidReceipt = make<AndroidReceipt>();
};
struct IosIapSubscribeReq {
    int userId = Now::UserId();
    int courseId = 0;
    Ref<iOSReceipt> iosReceipt = make<iOSReceipt>();
};
// Renewing and migrating use the base type as it is; only the purchase adds a status. It has no
// default, so the caller must fill it in, unlike the requests that initialize it with
// Now::Digest().
struct AndroidIapSubscribePurchaseReq : AndroidIapSubscribeReq {
    std::string updatedStatus;
};
struct IosIapSubscribePurchaseReq : IosIapSubscribeReq {
    std::string updatedStatus;
};
// The three subscription calls of both stores answer with this type, so the resulting subscription
// can be handled in one place.
struct IapSubscribeRes : ApiResponse {
    Ref<SubscriptionData> subscriptionData;
};

namespace Api {
inline const Endpoint<GetPayShopEnabledReq, GetPayShopEnabledRes> GetPayShopEnabled{
    "api/v1/iap/activation/show"};
inline const Endpoint<BuyJewelAndroidReq, ApiResponse> BuyJewelAndroid{"api/v1/iap/jewel/android"};
inline const Endpoint<BuyJeweliOSReq, ApiResponse> BuyJeweliOS{"api/v1/iap/jewel/ios"};

// Lists the conflict because this call can also complete an interrupted purchase: a 409 then means
// that the goods have been received already, which the caller has to tell apart from a failed
// listing.
inline const Endpoint<GetLimitedShopListReq, GetLimitedShopListRes> GetLimitedShopList{
    "api/v1/iap/limited-shop/show", {.codes = {PomuNetworkError::PURCHASE_CONFLICT}}};
inline const Endpoint<BuyLimitedShopiOSReq, BuyLimitedShopRes> BuyLimitedShopiOS{
    "api/v1/iap/limited-shop/ios"};
inline const Endpoint<BuyLimitedShopAndroidReq, BuyLimitedShopRes> BuyLimitedShopAndroid{
    "api/v1/iap/limited-shop/android"};

inline const Endpoint<BuyWelcomePackageAndroidReq, BuyWelcomePackageRes> BuyWelcomePackageAndroid{
    "api/v1/iap/welcome-package/android"};
inline const Endpoint<BuyWelcomePackageiOSReq, BuyWelcomePackageRes> BuyWelcomePackageiOS{
    "api/v1/iap/welcome-package/ios"};
inline const Endpoint<CheckWelcomePackageRemindPopupReq, ApiResponse> CheckWelcomePackageRemindPopup{
    "api/v1/iap/welcome-package/remind"};
// Needs nothing beyond the base request, so ApiRequest is used directly.
inline const Endpoint<ApiRequest, GetWelcomePackageDataRes> GetWelcomePackageData{
    "api/v1/iap/welcome-package/show"};

// Lists two outcomes for the caller: 8001 for a receipt whose subscription has already expired,
// and 409 for a conflict.
inline const Endpoint<AndroidIapSubscribePurchaseReq, IapSubscribeRes> AndroidIapSubscribePurchase{
    "api/v1/iap/subscription/purchase/android",
    {.codes = {PomuNetworkError::ALREADY_EXPIRED_SUBSCRIPTION_RECEIPT_ERROR_CODE,
               PomuNetworkError::PURCHASE_CONFLICT}}};
inline const Endpoint<IosIapSubscribePurchaseReq, IapSubscribeRes> IosIapSubscribePurchase{
    "api/v1/iap/subscription/purchase/ios",
    {.codes = {PomuNetworkError::ALREADY_EXPIRED_SUBSCRIPTION_RECEIPT_ERROR_CODE,
               PomuNetworkError::PURCHASE_CONFLICT}}};
// Lists the same codes as the purchase, but takes the request without `updatedStatus`.
inline const Endpoint<AndroidIapSubscribeReq, IapSubscribeRes> AndroidIapSubscribeRenew{
    "api/v1/iap/subscription/renew/android",
    {.codes = {PomuNetworkError::ALREADY_EXPIRED_SUBSCRIPTION_RECEIPT_ERROR_CODE,
               PomuNetworkError::PURCHASE_CONFLICT}}};
inline const Endpoint<IosIapSubscribeReq, IapSubscribeRes> IosIapSubscribeRenew{
    "api/v1/iap/subscription/renew/ios",
    {.codes = {PomuNetworkError::ALREADY_EXPIRED_SUBSCRIPTION_RECEIPT_ERROR_CODE,
               PomuNetworkError::PURCHASE_CONFLICT}}};
// Taking over lists NONE, which is -1, so a failure without a code also goes to the caller.
// PURCHASE_CONFLICT isn't listed here, unlike for purchase and renewal.
inline const Endpoint<AndroidIapSubscribeReq, IapSubscribeRes> AndroidIapSubscribeMigrate{
    "api/v1/iap/subscription/migrate/android",
    {.codes = {PomuNetworkError::NONE, PomuNetworkError::ALREADY_EXPIRED_SUBSCRIPTION_RECEIPT_ERROR_CODE}}};
// Keep the codes in step with the Android endpoint, so that both stores report the same failures
// to the caller.
inline const Endpoint<IosIapSubscribeReq, IapSubscribeRes> IosIapSubscribeMigrate{
    "api/v1/iap/subscription/migrate/ios",
    {.codes = {PomuNetworkError::NONE, PomuNetworkError::ALREADY_EXPIRED_SUBSCRIPTION_RECEIPT_ERROR_CODE}}};
}  // namespace Api
