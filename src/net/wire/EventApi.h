#pragma once

#include "engine/base/List.h"
#include "net/wire/ApiRequest.h"
#include "net/wire/ApiResponse.h"
#include "net/wire/Endpoint.h"

struct BonusData;
struct OrderData;
struct PicnicBox;
struct PicnicEntity;
struct PicnicOrder;
struct PresentBoxItem;
struct ProdEventSetting;
struct ProdEventStatus;
struct ProductionData;

// Timed events: picnics, days on which orders pay more, and festivals (ProdEvent) with their rankings.

struct GetPicnicEventReq {
    int userId = Now::UserId();
};
struct GetPicnicEventRes : ApiResponse {
    Ref<PicnicEntity> picnicData;
};
// This request and the reload below name their picnic, since the next one may have begun when they arrive.
struct PicnicEventDeliverReq {
    int picnicId = Now::PicnicId();
    int charaId = 0;
    std::string updatedStatus = Now::Digest();
    int userId = Now::UserId();
};
struct PicnicEventDeliverRes : ApiResponse {
    List<Ref<PicnicBox>> boxes = nullptr;  // the rewards that this delivery earned
};
struct PicnicEventReloadItemReq {
    int userId = Now::UserId();
    int picnicId = Now::PicnicId();
    int charaId = 0;
};
struct PicnicEventReloadItemRes : ApiResponse {
    Ref<PicnicOrder> picnicOrder;
};
struct GetBonusEventReq {
    int userId = Now::UserId();
};
struct GetBonusEventRes : ApiResponse {
    Ref<BonusData> bonusData;
};

struct ProdEventShowReq {
    std::int64_t getAt = 0;
    int userId = Now::UserId();
};
struct ProdEventShowRes : ApiResponse {
    Ref<ProdEventSetting> prodEvent;
};
struct ProdEventStartReq {
    int userId = Now::UserId();
    int prodEventId = 0;
    std::int64_t startTime = 0;  // when the player joined
};
struct ProdEventReceiveReq {
    int userId = Now::UserId();
    int prodEventId = 0;
    List<int> rewardNumbers;  // ascending
    std::int64_t receivedAt = 0;
    std::string updatedStatus;
};
struct ProdEventRewardPresentBox {
    int boxId = 0;
    List<Ref<PresentBoxItem>> boxItems = nullptr;
    int rewardNumber = 0;
};
struct ProdEventReceiveRes : ApiResponse {
    List<Ref<ProdEventRewardPresentBox>> boxes = nullptr;

    Ref<ProdEventRewardPresentBox> GetBoxRewardOf(int rewardNumber) const;
};
struct SocialProdEventStatus {  // a player's place in the ranking
    int userId = 0;
    std::string name;
    std::string nameLang;
    int icon = 0;
    int point = 0;
    int rank = 0;
    bool isOpen = false;  // whether the asking player may visit the farm
};
struct ProdEventRankingReq {
    int prodEventId = 0;
    int userId = Now::UserId();
};
struct ProdEventRankingRes : ApiResponse {
    List<Ref<SocialProdEventStatus>> statuses = nullptr;
};
struct ProdEventRankShowRes : ApiResponse {
    Ref<ProdEventStatus> status;
};
struct ProdEventPopupShownReq {
    std::int64_t checkedAt = 0;
    int prodEventId = 0;
    int userId = Now::UserId();
};
struct ProdEventShortenItemsVideoReq {
    std::int64_t shortenedAt = 0;
    int userId = Now::UserId();
    int x = 0, y = 0;  // the facility's cell
};
struct ProdEventShortenItemsVideoRes : ApiResponse {
    Ref<ProductionData> item;
};
struct ProdEventReloadOrdersVideoReq {
    int userId = Now::UserId();
    std::int64_t reloadAt = 0;
};
struct ProdEventReloadOrdersVideoRes : ApiResponse {
    List<Ref<OrderData>> orders = nullptr;
};

namespace Api {
inline const Endpoint<GetPicnicEventReq, GetPicnicEventRes> GetPicnicEvent{"api/v1/picnic-event/show"};
inline const Endpoint<PicnicEventDeliverReq, PicnicEventDeliverRes> PicnicEventDeliver{
    "api/v1/picnic-event/deliver"};
inline const Endpoint<PicnicEventReloadItemReq, PicnicEventReloadItemRes> PicnicEventReloadItem{
    "api/v1/picnic-event/reload"};
inline const Endpoint<GetBonusEventReq, GetBonusEventRes> GetBonusEvent{"api/v1/bonus-event/show"};

inline const Endpoint<ProdEventShowReq, ProdEventShowRes> ProdEventShow{"api/v1/prod-event/show"};
inline const Endpoint<ProdEventStartReq, ApiResponse> ProdEventStart{"api/v1/prod-event/start"};
inline const Endpoint<ProdEventReceiveReq, ProdEventReceiveRes> ProdEventReceive{"api/v1/prod-event/receive"};
inline const Endpoint<ProdEventRankingReq, ProdEventRankingRes> ProdEventRankingTopShow{
    "api/v1/prod-event/status/top/show"};
inline const Endpoint<ProdEventRankingReq, ProdEventRankingRes> ProdEventFollowShow{
    "api/v1/prod-event/status/follow/show"};
inline const Endpoint<ProdEventRankingReq, ProdEventRankShowRes> ProdEventRankShow{
    "api/v1/prod-event/status/myself/show"};
inline const Endpoint<ProdEventPopupShownReq, ApiResponse> ProdEventPopupShown{"api/v1/prod-event/popup"};
inline const Endpoint<ProdEventShortenItemsVideoReq, ProdEventShortenItemsVideoRes>
    ProdEventShortenAnimalItemsVideo{"api/v1/productions/animals/prod-event/video-shorten"};
inline const Endpoint<ProdEventShortenItemsVideoReq, ProdEventShortenItemsVideoRes>
    ProdEventShortenKitchenItemsVideo{"api/v1/productions/kitchens/prod-event/video-shorten"};
inline const Endpoint<ProdEventReloadOrdersVideoReq, ProdEventReloadOrdersVideoRes>
    ProdEventReloadOrdersVideo{"api/v1/orders/prod-event/video-reload"};
}  // namespace Api
