/*
 * Declares the messages for orders, present boxes, hearts and the inbox, and binds each request
 * type to its response type and path in an Endpoint constant. Requests fill in the player's id,
 * and where they carry one the digest, at the moment of construction. Cancelling, shortening and
 * delivering an order answer with an OrderRes or a type derived from it, so the slot can be
 * refreshed in the same way after each.
 */
#pragma once

#include "engine/base/List.h"
#include "engine/base/Map.h"
#include "net/wire/ApiRequest.h"
#include "net/wire/ApiResponse.h"
#include "net/wire/Endpoint.h"

// Declared only, since the responses hold these through Ref; code that reads their members
// includes their own headers.
struct InboxBoxList;
struct InboxEntity;
struct InboxHistoryEntity;
struct OrderData;
struct OrderIngredient;
struct PresentBox;
struct PresentBoxItem;

// Customer orders, the present boxes that they earn, and the inbox for other presents.
// `orderId` is the slot of the order page that holds the order.

struct GetOrderListReq {
    // The initializer runs for each new request, so a request that is kept after a change of
    // player still carries the earlier id.
    int userId = Now::UserId();
};
struct GetOrderListRes : ApiResponse {
    int nextBoxId = 0;
    Map<int, Ref<OrderData>> orders;
};

// The order that the requested slot holds now: a new one, or the same if it was only made available early.
struct OrderRes : ApiResponse {
    int coin = 0;
    int id = 0;
    List<Ref<OrderIngredient>> ingredients;
    int jewel = 0;
    int orderId = 0;
    std::int64_t unlockEndTime = 0, unlockStartTime = 0;
    int xp = 0;
};

// The `userId` comes from ApiRequest.
struct PlaceOrderReq : ApiRequest {  // the player delivers what an order asks for
    std::int64_t deliveredAt = 0;
    // Taken when the request is constructed, not when it is sent, so changes to the game's state
    // in between aren't reflected in it.
    std::string updatedStatus = Now::Digest();
    int orderId = 0;
    bool isBonusEnabled = false;
};
// Adds the next box to the state of the slot, so code that takes an OrderRes can take this too.
struct PlaceOrderRes : OrderRes {
    int nextBoxId = 0;
};
struct CancelOrderReq {
    int orderId = 0;
    std::int64_t canceledAt = 0;
    int userId = Now::UserId();
};
struct ShortenOrderWaitReq {
    std::string updatedStatus = Now::Digest();
    int orderId = 0;
    std::int64_t shortenedAt = 0;
    int userId = Now::UserId();
};
// Carries no digest, unlike ShortenOrderWaitReq.
struct ShortenOrderWaitWithVideoReq {
    int orderId = 0;
    // Stamped at construction, whereas the `shortenedAt` of ShortenOrderWaitReq starts at 0 and is
    // the caller's to set.
    std::int64_t shortenedAt = Now::Time();
    int userId = Now::UserId();
};

struct GetPresentListReq {
    int userId = Now::UserId();
};
struct GetPresentListRes : ApiResponse {
    List<Ref<PresentBox>> presentBoxes;
    int presentCount = 0;
};
struct StartPresentDeliveryReq {
    int index = 0;  // the box's slot before the delivery
    int userId = Now::UserId();
};
struct StartPresentDeliveryRes : ApiResponse {
    int id = 0;
    std::int64_t unlockStartTime = 0, unlockEndTime = 0;
};
struct ShortenPresentWaitReq {
    std::string updatedStatus = Now::Digest();
    int index = 0;
    bool isSpecialItemActive = false;  // a special item makes the delivery cheaper
    std::int64_t shortenedAt = 0;
    int userId = Now::UserId();
};
struct OpenPresentReq {
    std::string updatedStatus = Now::Digest();
    int index = 0;
    int userId = Now::UserId();
    // Holds the time at which the request was constructed, even if it is sent later.
    std::int64_t openedAt = Now::Time();
    bool isSpecialItemActive = false;  // the delivery is paid for now, and a special item makes it cheaper
};
struct OpenPresentRes : ApiResponse {
    List<Ref<PresentBoxItem>> items;
};

struct GetHeartDataReq {
    int userId = Now::UserId();
};
struct GetHeartDataRes : ApiResponse {
    int orderHearts = 0;
};

struct GetInboxListReq {
    // With the defaults, a request asks for 100 entries from offset 0.
    int count = 100;
    int offset = 0;
    int userId = Now::UserId();
};
struct GetInboxListRes : ApiResponse {
    Ref<InboxEntity> inboxData;
};
struct GetInboxHistoryListReq {
    int count = 100;
    int offset = 0;
    int userID = Now::UserId();
};
struct GetInboxHistoryListRes : ApiResponse {
    Ref<InboxHistoryEntity> inboxHistoryData;
};
// Names an inbox entry by its id together with its type.
struct InboxId {
    int id = 0;
    int type = 0;
};
struct ReceiveInboxReq {
    std::string updatedStatus = Now::Digest();
    // One request can receive several entries at once.
    List<Ref<InboxId>> inboxIDs;
    int userId = Now::UserId();
};
struct ReceiveInboxRes : ApiResponse {
    Ref<InboxBoxList> boxList;
};

namespace Api {
inline const Endpoint<GetOrderListReq, GetOrderListRes> GetOrderList{"api/v1/orders/show"};
inline const Endpoint<PlaceOrderReq, PlaceOrderRes> PlaceOrder{"api/v1/orders/deliver"};
inline const Endpoint<CancelOrderReq, OrderRes> CancelOrder{"api/v1/orders/cancel"};
inline const Endpoint<ShortenOrderWaitReq, OrderRes> ShortenOrderWait{"api/v1/orders/shorten"};
inline const Endpoint<ShortenOrderWaitWithVideoReq, OrderRes> ShortenOrderWaitWithVideo{
    "api/v1/orders/video-shorten"};

inline const Endpoint<GetPresentListReq, GetPresentListRes> GetPresentList{"api/v1/present-boxes/show"};
inline const Endpoint<StartPresentDeliveryReq, StartPresentDeliveryRes> StartPresentDelivery{
    "api/v1/present-boxes/deliver"};
inline const Endpoint<ShortenPresentWaitReq, ApiResponse> ShortenPresentWait{"api/v1/present-boxes/shorten"};
// The one endpoint here that sets isDoneOffline; the others leave their options at the defaults.
inline const Endpoint<OpenPresentReq, OpenPresentRes> OpenPresent{"api/v1/present-boxes/open",
                                                                  {.isDoneOffline = true}};
inline const Endpoint<GetHeartDataReq, GetHeartDataRes> GetHeartData{"api/v1/hearts/show"};

inline const Endpoint<GetInboxListReq, GetInboxListRes> GetInboxList{"api/v1/inboxes/show"};
inline const Endpoint<GetInboxHistoryListReq, GetInboxHistoryListRes> GetInboxHistoryList{
    "api/v1/inboxes/history"};
inline const Endpoint<ReceiveInboxReq, ReceiveInboxRes> ReceiveInbox{"api/v1/inboxes/receive"};
}  // namespace Api
