#include "core/records/LotteryData.h"

#include "engine/base/Fields.h"

FIELDS(LotterySingleHistory, decoId, id, jewelPrice, purchasedAt, purchasedMethod)
FIELDS(LotteryLuckyBagHistory, id, decoIds, drawnAt, isPurchased, jewelPrice, purchasedAt)
FIELDS(LotteryData, singleHistories, luckyBagHistories, stampCount)
FIELDS(VideoDecoLotteryHistory, decoCount, decoId, givenAt)
FIELDS(VideoDecoLotteryData, histories)

std::int64_t LotteryLuckyBagHistory::CalcPeriodNumber(std::int64_t time) {
    return (time + OFFSET_MILLI_SECONDS_TO_CHECK_PERIOD) / MILLI_SECONDS_PER_WEEK;
}
std::int64_t LotteryLuckyBagHistory::GetPurchasePeriodStartDateMillSec() const {
    return GetPeriodNumber() * MILLI_SECONDS_PER_WEEK - OFFSET_MILLI_SECONDS_TO_CHECK_PERIOD;
}
std::int64_t LotteryLuckyBagHistory::GetPurchasePeriodDeadlineMillSec() const {
    return GetPurchasePeriodStartDateMillSec() + MILLI_SECONDS_PER_WEEK - 1;
}
