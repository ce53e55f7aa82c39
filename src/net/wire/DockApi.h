#pragma once

#include "engine/base/List.h"
#include "net/wire/ApiRequest.h"
#include "net/wire/ApiResponse.h"
#include "net/wire/Endpoint.h"
#include "net/wire/PomuNetworkError.h"

struct DockData;
struct PresentBoxItem;
struct Ship;

// The dock: its building, the ships, and friends who help to load them. `shipIndex` names a ship, `itemIndex`
// one of its compartments.

struct DockRes : ApiResponse {
    Ref<DockData> dockData;
};
struct ShipRes : ApiResponse {
    Ref<Ship> ship;
};

struct DockShipAddReq : UpdatedStatusRequest {
    int index = 0;
};
struct DockBuildStartReq : UpdatedStatusRequest {
    std::int64_t buildStartTime = 0;
};
struct DockBuildShortenReq : UpdatedStatusRequest {
    std::int64_t buildShortenTime = 0;
};
struct DockBuildCompleteReq : ApiRequest {
    std::int64_t buildCompleteTime = 0;
};

struct DockLoadReq : UpdatedStatusRequest {
    int itemIndex = 0;
    int shipIndex = 0;
    int method = 0;  // 1 with items, 2 with a coupon, 3 by a video
};
struct DockHelpLoadReq : DockLoadReq {
    int targetUserId = 0;        // whose ship it is
    std::int64_t updatedAt = 0;  // of the compartment, as last seen
};
struct DockHelpRequestReq : ApiRequest {
    int itemIndex = 0;
    int shipIndex = 0;
};
// The game doesn't send this: friends help by DockHelpLoadReq.
struct DockHelpDeliverReq : UpdatedStatusRequest {
    int itemIndex = 0;
    int shipIndex = 0;
    int method = 0;
    int targetUserId = 0;
};
struct DockHelpRewardReq : ApiRequest {
    int itemIndex = 0;
    int shipIndex = 0;
};
struct DockReceiveReq : UpdatedStatusRequest {
    std::int64_t receiveTime = 0;
    int shipIndex = 0;
};
struct DockReceiveRes : ApiResponse {
    List<Ref<PresentBoxItem>> rewardBoxItems = nullptr;
    Ref<Ship> ship;
};
struct DockShortenReq : UpdatedStatusRequest {
    int shipIndex = 0;
    std::int64_t shortenTime = 0;
};

namespace Api {
inline const Endpoint<ApiRequest, DockRes> DockShow{"api/v1/dock/show"};
inline const Endpoint<DockShipAddReq, DockRes> DockShipAdd{"api/v1/dock/add"};
inline const Endpoint<DockBuildStartReq, ApiResponse> DockBuildStart{"api/v1/dock/build/start"};
inline const Endpoint<DockBuildShortenReq, DockRes> DockBuildShorten{"api/v1/dock/build/shorten"};
inline const Endpoint<DockBuildCompleteReq, DockRes> DockBuildComplete{"api/v1/dock/build/complete"};
inline const Endpoint<DockLoadReq, ShipRes> DockLoad{
    "api/v1/dock/load", {.codes = {PomuNetworkError::DOCK_ALREADY_HELPED_ERROR_CODE}}};
inline const Endpoint<DockHelpLoadReq, ApiResponse> DockHelpLoad{
    "api/v1/dock/help/load", {.codes = {PomuNetworkError::DOCK_ALREADY_HELPED_ERROR_CODE}}};
inline const Endpoint<DockHelpRequestReq, ApiResponse> DockHelpRequest{"api/v1/dock/help/request"};
inline const Endpoint<DockHelpDeliverReq, ApiResponse> DockHelpDeliver{"api/v1/dock/help/deliver"};
inline const Endpoint<DockHelpRewardReq, ShipRes> DockHelpReward{"api/v1/dock/help/reward"};
inline const Endpoint<DockReceiveReq, DockReceiveRes> DockReceive{"api/v1/dock/receive"};
inline const Endpoint<DockShortenReq, ShipRes> DockShorten{"api/v1/dock/shorten"};
}  // namespace Api
