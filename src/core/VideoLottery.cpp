/*
 * Draws decos as rewards for videos and counts the videos of a day. Draw picks a row of the table
 * by its odds, then a rarity, a deco and a count, but leaves the player's data alone. Receive
 * gives the decos and enters the reward into the history, from which the videos left are counted.
 * Ask GetVideosLeft before Draw, which throws when there is nothing to draw.
 */
#include "core/VideoLottery.h"

#include <algorithm>

#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/MaxDirectory.h"
#include "core/UserDataManager.h"
#include "core/records/LotteryData.h"
#include "core/tables/SettingHolder.h"
#include "core/tables/VideoFreeLotteryDecoHolder.h"
#include "engine/base/Error.h"
#include "engine/base/Random.h"

static const List<Ref<VideoDecoLotteryHistory>>& histories() {
    return GameData::INSTANCE->videoDecoLotteryData->histories;
}

// ---- The day
static std::int64_t dayOf(std::int64_t time) {
    // The constant is negative, so 06:59 UTC still belongs to the day before and 07:00 starts a
    // new one.
    return (time + VideoLottery::VIDEO_LOTTERY_WATCHING_REFRESH) / CommonUtil::DAY;
}
int VideoLottery::GetVideosPerDay() { return setting("video_lottery_watching_video_count"); }
int VideoLottery::GetCurrentPeriodWatchedCount(std::int64_t now) {
    int count = 0;
    for (const Ref<VideoDecoLotteryHistory>& each : histories()) count += dayOf(each->givenAt) == dayOf(now);
    return count;
}
int VideoLottery::GetVideosLeft(std::int64_t now) {
    // Without a row to draw from, Draw would throw, so no video is offered.
    if (!FindKindsWithDecos().size()) return 0;
    return std::max(GetVideosPerDay() - GetCurrentPeriodWatchedCount(now), 0);
}
std::int64_t VideoLottery::GetWatchingVideoNextTimelineMillSec(std::int64_t now) {
    // The last millisecond of the day. At 10:00 UTC on 1 January 1970 the day is 0, and the result
    // is 86400000 + 25200000 - 1 = 111599999, just before 07:00 on 2 January.
    return (dayOf(now) + 1) * CommonUtil::DAY - VIDEO_LOTTERY_WATCHING_REFRESH - 1;
}

// ---- The decos
// The decos of the row's type and of this rarity. Above NORMAL, the row's extra decos come in addition.
List<Ref<Deco>> VideoLottery::FindDecos(const VideoFreeLotteryDeco& kind, int rarity) {
    List<Ref<Deco>> decos;
    for (const Ref<Deco>& deco : DecoHolder::INSTANCE->FindTypeDecos(DecoType(kind.deco_type)))
        if (deco->rarity == rarity && deco->IsOriginal() && !deco->limited && deco->id != Deco::ID_HOME)
            decos.add(deco);
    if (rarity == Rarity::NORMAL) return decos;
    // Extra decos skip the conditions above, so a limited one or one of another rarity can come
    // too. Ids without a deco are left out.
    for (int extra : kind.extra_decos)
        if (Ref<Deco> deco = DecoHolder::INSTANCE->FindById(extra)) decos.add(deco);
    return decos;
}

// Extra decos are drawn with the rare ones, whatever their own rarity.
List<Ref<Deco>> VideoLottery::GetDecoVideoLotteries(int rarity) {
    List<Ref<Deco>> decos;
    for (const Ref<VideoFreeLotteryDeco>& kind : VideoFreeLotteryDecoHolder::INSTANCE->rows)
        for (int drawnAs : {Rarity::NORMAL, Rarity::RARE})
            for (const Ref<Deco>& deco : FindDecos(*kind, drawnAs))
                if (deco->rarity == rarity) decos.add(deco);
    decos.sort([](const Ref<Deco>& a, const Ref<Deco>& b) { return a->id < b->id; });
    return decos;
}

// Each row returned has at least one normal deco. Draw relies on this when it falls back to
// NORMAL.
List<Ref<VideoFreeLotteryDeco>> VideoLottery::FindKindsWithDecos() {
    List<Ref<VideoFreeLotteryDeco>> kinds;
    for (const Ref<VideoFreeLotteryDeco>& kind : VideoFreeLotteryDecoHolder::INSTANCE->rows)
        if (FindDecos(*kind, Rarity::NORMAL).size()) kinds.add(kind);
    return kinds;
}
static Ref<VideoFreeLotteryDeco> drawOneOf(const List<Ref<VideoFreeLotteryDeco>>& kinds) {
    int odds = 0;
    for (const Ref<VideoFreeLotteryDeco>& kind : kinds) odds += kind->odds;
    // The upper bound is exclusive. With odds of 50, 30 and 20, a draw of 60 becomes 10 after the
    // first row and -20 after the second, which wins. A row with odds of 0 is never drawn.
    int drawn = odds > 0 ? randomInt(0, odds) : 0;
    for (const Ref<VideoFreeLotteryDeco>& kind : kinds)
        if ((drawn -= kind->odds) < 0) return kind;
    // Reached when there are no rows or their odds are all 0.
    throw Error("the video lottery has nothing to draw");
}

Ref<VideoDecoLotteryHistory> VideoLottery::Draw(std::int64_t at) {
    constexpr int PERCENT = 100;
    Ref<VideoFreeLotteryDeco> kind = drawOneOf(FindKindsWithDecos());
    List<Ref<Deco>> decos =
        FindDecos(*kind, randomInt(0, PERCENT) < kind->normal_rarity_rate ? Rarity::NORMAL : Rarity::RARE);
    // A row may have neither rare nor extra decos.
    if (!decos.size()) decos = FindDecos(*kind, Rarity::NORMAL);
    Ref<VideoDecoLotteryHistory> reward = make<VideoDecoLotteryHistory>();
    reward->decoId = decos[randomInt(0, decos.size())]->id;
    reward->decoCount = randomInt(0, PERCENT) < kind->two_deco_rate ? 2 : 1;
    reward->givenAt = at;
    return reward;
}

void VideoLottery::Receive(const Ref<VideoDecoLotteryHistory>& reward) {
    // If the whole count doesn't fit, no deco is added, not even one of two. The reward still
    // enters the history and uses up one of the day's videos.
    if (MaxDirectory::CheckWontGoOverMaxDeco(reward->decoId, reward->decoCount))
        UserDataManager::AddDeco(reward->decoId, reward->decoCount);
    UserDataManager::RaiseQuestEvent(QuestType::PRESENT_OPEN, 0, 1);
    // The newest reward stands first.
    GameData::INSTANCE->videoDecoLotteryData->histories.insert(0, reward);
}
