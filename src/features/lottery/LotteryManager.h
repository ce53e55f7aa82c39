#pragma once

#include "core/LotteryRules.h"
#include "net/NetworkManager.h"
#include "net/wire/LotteryApi.h"

// The lotteries' requests. The price is taken at once. The server draws, and its answer is in the player's
// state before the caller gets it. Check with LotteryRules first whether the player can pay.
struct LotteryManager : LotteryRules {
    static Reply<SingleLotteryDrawPurchaseRes> DrawSingleLottery(SingleDrawMethod method);
    static Reply<LuckyBagDrawRes> DrawLuckyBag();
    static ServerReply PurchaseLuckyBag(int lotteryId);
    static Reply<VideoDecoLotteryReceiveRes> ReceiveVideoDecos();  // after the video

    // Whether this draw's animation hints early at an ultra rare or a pick-up deco; at random.
    static bool DrawWhetherShowURPromise();
    static bool DrawWhetherShowPickupPromise();
};
