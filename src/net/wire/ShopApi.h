#pragma once

#include "engine/base/List.h"
#include "net/wire/ApiRequest.h"
#include "net/wire/ApiResponse.h"
#include "net/wire/Endpoint.h"

struct DailyShopItem;
struct PresentBoxItem;
struct VirtualCurrencyLimitedShopBuyResponseBox;
struct VirtualCurrencyLimitedShopData;

// The shops that take coins, jewels and points.

struct GetDailyShopListReq {
    int id = 0;  // a line-up that the game knows of; the answer has the latest
    int userId = Now::UserId();
    std::int64_t deviceTime = 0;
};
struct GetDailyShopListRes : ApiResponse {
    int latestId = 0;
    List<Ref<DailyShopItem>> dailyShopItems = nullptr;
    bool shopSeen = false;
};
struct BuyDailyShopReq {
    std::string updatedStatus = Now::Digest();
    int dailyShopId = 0;
    int userId = Now::UserId();
};
struct BoughtItemsRes : ApiResponse {
    List<Ref<PresentBoxItem>> presentBoxItems;
};

struct GetVirtualCurrencyLimitedShopsReq : ApiRequest {
    int id = 0;
    std::int64_t getAt = 0;
};
struct GetVirtualCurrencyLimitedShopsRes : ApiResponse {
    Ref<VirtualCurrencyLimitedShopData> limitedShopData;
};
struct BuyVirtualCurrencyLimitedShopReq : UpdatedStatusRequest {
    int itemId = 0;
    std::int64_t purchaseTime = 0;
};
struct BuyVirtualCurrencyLimitedShopRes : ApiResponse {
    Ref<VirtualCurrencyLimitedShopBuyResponseBox> box;
};

struct CheckAllShopsReq : ApiRequest {
    std::int64_t shopCheckTime = Now::Time();
};

// Subscriptions give clovers every day, with which players pay in the point shop.
struct PointReceiveReq {
    int userId = Now::UserId();
    List<int> courseIds;
    std::string updatedStatus;
    std::int64_t receivedAt = 0;
};
struct PointShopBuyReq {
    int userId = Now::UserId();
    int pointShopId = 0;
    std::string updatedStatus;
};

struct RecycleShopReq {
    std::int64_t purchasedAt = 0;
    int recycleShopId = 0;
    std::string updatedStatus = Now::Digest();
    int userId = Now::UserId();
};
struct BuyCoinReq {
    std::string updatedStatus = Now::Digest();
    int coinId = 0;
    int userId = Now::UserId();
};

namespace Api {
inline const Endpoint<GetDailyShopListReq, GetDailyShopListRes> GetDailyShopList{"api/v1/daily-shops/show"};
inline const Endpoint<BuyDailyShopReq, BoughtItemsRes> BuyDailyShop{"api/v1/daily-shops/buy"};
inline const Endpoint<GetVirtualCurrencyLimitedShopsReq, GetVirtualCurrencyLimitedShopsRes>
    GetVirtualCurrencyLimitedShops{"api/v1/virtual-currency/limited-shops/show"};
inline const Endpoint<BuyVirtualCurrencyLimitedShopReq, BuyVirtualCurrencyLimitedShopRes>
    BuyVirtualCurrencyLimitedShop{"api/v1/virtual-currency/limited-shops/buy"};
inline const Endpoint<CheckAllShopsReq, ApiResponse> CheckAllShops{"api/v1/shops/check-all"};
inline const Endpoint<PointReceiveReq, ApiResponse> PointReceive{"api/v1/point/receive"};
inline const Endpoint<PointShopBuyReq, BoughtItemsRes> PointShopBuy{"api/v1/point/shops/buy"};
inline const Endpoint<RecycleShopReq, BoughtItemsRes> RecycleShop{"api/v1/recycle/shop"};
inline const Endpoint<BuyCoinReq, ApiResponse> BuyCoin{"api/v1/coin/buy"};
}  // namespace Api
