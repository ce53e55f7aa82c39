#pragma once

#include "core/LotteryRules.h"
#include "net/NetworkManager.h"
#include "net/wire/LotteryApi.h"

// Draws of decos. What they cost is taken at once; the server draws, and what it answers is the player's by
// the time that the caller hears of it. Ask LotteryRules first whether the player can pay.
struct LotteryManager : LotteryRules {
    static Reply<SingleLotteryDrawPurchaseRes> DrawSingleLottery(SingleDrawMethod method);
    static Reply<LuckyBagDrawRes> DrawLuckyBag();
    static ServerReply PurchaseLuckyBag(int lotteryId);
    static Reply<VideoDecoLotteryReceiveRes> ReceiveVideoDecos();  // after the video

    // Sometimes the stage tells early that something good comes.
    static bool DrawWhetherShowURPromise();
    static bool DrawWhetherShowPickupPromise();
};
