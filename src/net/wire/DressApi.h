#pragma once

#include "core/records/DressData.h"
#include "net/wire/ApiRequest.h"
#include "net/wire/ApiResponse.h"
#include "net/wire/Endpoint.h"
#include "net/wire/PomuNetworkError.h"
#include "net/wire/PurchaseApi.h"

// What the characters wear: bought, rented or received as a present.

struct CharaDressUpdateReq {
    int dressId = 0;  // worn from now on
    int userId = Now::UserId();
};
struct CharaDressPurchaseByJewelReq {
    int dressID = 0;
    std::string updatedStatus;
    int userID = Now::UserId();
};

// The platform's store knows all dresses as one and the same product. So the client tells the server which
// dress it is about to buy.
struct CharaDressPurchaseReserveReq {
    int dressId = 0;
    int userId = Now::UserId();
};
struct CharaDressPurchaseAndroidReq {
    Ref<AndroidReceipt> androidReceipt = make<AndroidReceipt>();
    std::string updatedStatus;
    int userId = Now::UserId();
};
struct CharaDressPurchaseiOSReq {
    Ref<iOSReceipt> iosReceipt = make<iOSReceipt>();
    std::string updatedStatus;
    int userId = Now::UserId();
};

struct CharaDressRentalPurchaseReq {
    int dressID = 0;
    DressRentalPayment rentalPurchaseMethod{};
    std::string updatedStatus;
    int userID = Now::UserId();
    std::int64_t purchasedAt = 0;
    int jewel = 0;  // the price paid
};
struct CharaDressRentalCheckReq {
    int dressID = 0;  // the dress whose rent has ended, as the player was told
    int userID = Now::UserId();
};
struct CharaDressRentalPromotionLatestReq {
    int userId = Now::UserId();
};
struct CharaDressRentalPromotionLatestRes : ApiResponse {
    Ref<DressRentalPromotionData> dressRentalPromotionData;
};

struct CharaDressPresentShowReq {
    int dressPresentId = 0;
    int userId = Now::UserId();
};
struct CharaDressPresentShowRes : ApiResponse {
    int alternativeJewel = 0;  // instead of a dress
    int dressId1 = 0, dressId2 = 0, dressId3 = 0, dressId4 = 0;
    int dressPresentId = 0;
    bool isReceived = false;
    std::string messageEn, messageJa, messageZhTw;
    std::int64_t startTime = 0, endTime = 0;
};
struct CharaDressPresentReceiveReq {
    int dressId = 0;
    int dressPresentId = 0;
    bool isAlternativeJewelSelected = false;
    std::string updatedStatus;
    int userId = Now::UserId();
};

namespace Api {
// A refused dress isn't worth an error popup, since that leads back to the title.
inline const Endpoint<CharaDressUpdateReq, ApiResponse> CharaDressUpdate{
    "api/v1/dress/update", {.codes = {PomuNetworkError::NOT_ALLOWED}}};
inline const Endpoint<CharaDressPurchaseByJewelReq, ApiResponse> CharaDressPurchaseByJewel{
    "api/v1/dress/purchase/jewel"};
inline const Endpoint<CharaDressPurchaseReserveReq, ApiResponse> CharaDressPurchaseReserve{
    "api/v1/iap/dress/reserve"};
inline const Endpoint<CharaDressPurchaseAndroidReq, ApiResponse> CharaDressPurchaseAndroid{
    "api/v1/iap/dress/android"};
inline const Endpoint<CharaDressPurchaseiOSReq, ApiResponse> CharaDressPurchaseiOS{"api/v1/iap/dress/ios"};
inline const Endpoint<CharaDressRentalPurchaseReq, ApiResponse> CharaDressRentalPurchase{
    "api/v1/dress/rental/purchase", {.codes = {PomuNetworkError::CHARA_DRESS_RENTAL_JEWEL_COST_GAP}}};
inline const Endpoint<CharaDressRentalCheckReq, ApiResponse> CharaDressRentalCheck{
    "api/v1/dress/rental/check"};
inline const Endpoint<CharaDressRentalPromotionLatestReq, CharaDressRentalPromotionLatestRes>
    CharaDressRentalPromotionLatest{"api/v1/dress/rental/promotion/latest"};
inline const Endpoint<CharaDressPresentShowReq, CharaDressPresentShowRes> CharaDressPresentShow{
    "api/v1/dress/present/show"};
inline const Endpoint<CharaDressPresentReceiveReq, ApiResponse> CharaDressPresentReceive{
    "api/v1/dress/present/receive"};
}  // namespace Api
