#pragma once

#include "engine/base/List.h"

enum class SingleDrawMethod : int { JEWEL = 1, LOTTERY_TICKET };

// A single draw, as opposed to a lucky bag.
struct LotterySingleHistory {
    int decoId = 0;
    int id = 0;
    int jewelPrice = 0;
    std::int64_t purchasedAt = 0;
    SingleDrawMethod purchasedMethod{};
};

// A bag of decos. Once a week the player draws one, sees for free what is in it, and may then buy it. The
// weeks begin on Tuesdays at 15:00 UTC.
struct LotteryLuckyBagHistory {
    static constexpr std::int64_t OFFSET_MILLI_SECONDS_TO_CHECK_PERIOD = 118800000;
    static constexpr std::int64_t MILLI_SECONDS_PER_WEEK = 604800000;

    int id = 0;
    List<int> decoIds = nullptr;
    std::int64_t drawnAt = 0;
    bool isPurchased = false;
    int jewelPrice = 0;
    std::int64_t purchasedAt = 0;

    static std::int64_t CalcPeriodNumber(std::int64_t time);
    std::int64_t GetPeriodNumber() const { return CalcPeriodNumber(drawnAt); }
    std::int64_t GetPurchasePeriodStartDateMillSec() const;
    std::int64_t GetPurchasePeriodDeadlineMillSec() const;
};

// The player's draws, newest first.
struct LotteryData {
    List<Ref<LotterySingleHistory>> singleHistories;
    List<Ref<LotteryLuckyBagHistory>> luckyBagHistories;
    int stampCount = 0;
};

// The copies of a deco that a video brought.
struct VideoDecoLotteryHistory {
    int decoCount = 0;
    int decoId = 0;
    std::int64_t givenAt = 0;
};
struct VideoDecoLotteryData {
    List<Ref<VideoDecoLotteryHistory>> histories;
};
