#pragma once

#include "core/Rarity.h"
#include "core/tables/DecoHolder.h"

struct VideoDecoLotteryHistory;
struct VideoFreeLotteryDeco;

// A few times a day, the player gets decos for watching a video. These days begin at 16:00 in Japan.
struct VideoLottery {
    // 7 hours, since 16:00 in Japan is 07:00 UTC.
    static constexpr std::int64_t VIDEO_LOTTERY_WATCHING_REFRESH = -25200000;

    static int GetVideosPerDay();
    static int GetCurrentPeriodWatchedCount(std::int64_t now);
    static int GetVideosLeft(std::int64_t now);                                 // today
    static std::int64_t GetWatchingVideoNextTimelineMillSec(std::int64_t now);  // when the day ends

    static List<Ref<Deco>> GetDecoVideoLotteries(int rarity);  // all that can come, sorted by id
    static Ref<VideoDecoLotteryHistory> Draw(std::int64_t at);
    // Adds the decos, if they don't exceed the limit, and enters the reward into the history. For quests, it
    // counts as an opened present.
    static void Receive(const Ref<VideoDecoLotteryHistory>& reward);

private:
    static List<Ref<VideoFreeLotteryDeco>> FindKindsWithDecos();
    static List<Ref<Deco>> FindDecos(const VideoFreeLotteryDeco& kind, int rarity);
};
