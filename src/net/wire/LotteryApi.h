/*
 * Pairs each draw's request with its response in an Endpoint constant that callers share. A
 * request takes the player's id when it is constructed, while its times start at 0 and its
 * `updatedStatus` empty, so the caller fills those in before sending.
 */
#pragma once

#include "core/records/LotteryData.h"
#include "net/wire/ApiRequest.h"
#include "net/wire/ApiResponse.h"
#include "net/wire/Endpoint.h"

// Draws of decos: one for jewels or a ticket, the weekly lucky bag, and the free one for a video.

struct SingleLotteryDrawPurchaseReq {
    // Value-initialized, so a request left as it is carries the enumerator whose value is 0.
    SingleDrawMethod purchaseMethod{};
    std::string updatedStatus;
    int userId = Now::UserId();
    std::int64_t purchasedAt = 0;
};
struct SingleLotteryDrawPurchaseRes : ApiResponse {
    int decoId = 0;
};
struct LuckyBagDrawReq {
    std::int64_t drawnAt = 0;
    int userId = Now::UserId();
};
struct LuckyBagDrawRes : ApiResponse {
    // Starts as null instead of a default-constructed list.
    List<int> decoIds = nullptr;  // what the bag holds
    int lotteryId = 0;
};
struct LuckyBagPurchaseReq {
    int lotteryId = 0;
    std::string updatedStatus;
    int userId = Now::UserId();
    std::int64_t purchasedAt = 0;
};
struct VideoDecoLotteryReceiveReq {
    std::int64_t givenAt = 0;
    int userId = Now::UserId();
};
struct VideoDecoLotteryReceiveRes : ApiResponse {
    Ref<VideoDecoLotteryHistory> reward;
};

namespace Api {
inline const Endpoint<SingleLotteryDrawPurchaseReq, SingleLotteryDrawPurchaseRes> SingleLotteryDrawPurchase{
    "api/v1/lottery/single/purchase"};
inline const Endpoint<LuckyBagDrawReq, LuckyBagDrawRes> LuckyBagDraw{"api/v1/lottery/lucky-bag/draw"};
// Answers with a plain ApiResponse, as the decos are listed by LuckyBagDraw.
inline const Endpoint<LuckyBagPurchaseReq, ApiResponse> LuckyBagPurchase{"api/v1/lottery/lucky-bag/purchase"};
inline const Endpoint<VideoDecoLotteryReceiveReq, VideoDecoLotteryReceiveRes> VideoDecoLotteryReceive{
    "api/v1/video-deco-lottery/receive"};
}  // namespace Api
