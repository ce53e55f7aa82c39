/*
 * Names the fields of the lottery requests and responses for FIELDS, including the `session` that
 * the responses inherit from ApiResponse.
 */
#include "net/wire/LotteryApi.h"

#include "engine/base/Fields.h"

FIELDS(SingleLotteryDrawPurchaseReq, purchaseMethod, updatedStatus, userId, purchasedAt)
FIELDS(SingleLotteryDrawPurchaseRes, session, decoId)
FIELDS(LuckyBagDrawReq, drawnAt, userId)
FIELDS(LuckyBagDrawRes, session, decoIds, lotteryId)
FIELDS(LuckyBagPurchaseReq, lotteryId, updatedStatus, userId, purchasedAt)
FIELDS(VideoDecoLotteryReceiveReq, givenAt, userId)
FIELDS(VideoDecoLotteryReceiveRes, session, reward)
