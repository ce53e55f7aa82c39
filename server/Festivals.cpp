/*
 * Derives the current festival from the clock and the ranks from a table of points, so neither is
 * stored as such on the server. A refresh files the result of the event that the player holds,
 * replaces the event if its time has passed, and then looks up the rank. Rankings and places first
 * write the neighbours' points up to the present into the table. The best rank is read from the
 * table as it stands and relies on those points being there already.
 */
#include "Festivals.h"

#include <algorithm>

#include "Neighbours.h"
#include "Rewards.h"
#include "Rules.h"
#include "ServerTable.h"
#include "WeeklyEvents.h"
#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/records/ProdEventData.h"
#include "core/tables/LocalizeHolder.h"

struct FestivalRow {
    int id = 0;
    List<int> deco_a, deco_b, dress_a, dress_b;
};
struct FestivalRewardRow {
    int festival_id = 0;
    int point = 0;
    PresentType present_type = PresentType::NONE;
    int present_id_in_type = 0;
    int present_count = 0;
};
FIELDS(FestivalRow, id, deco_a, deco_b, dress_a, dress_b)
FIELDS(FestivalRewardRow, festival_id, point, present_type, present_id_in_type, present_count)
FIELDS(ServerTable<FestivalRow>, rows)
FIELDS(ServerTable<FestivalRewardRow>, rows)

namespace {

// In every second week, cooking brings points. They are final half a day after the end of that week, and the
// results are shown until five days after it.
constexpr int WEEKS = 2;
// Counted from the start of an event: cooking ends after 7 days, points are final after 7.5 and
// the results go after 12.
constexpr std::int64_t COOKING = 7 * CommonUtil::DAY, COUNTED = COOKING + CommonUtil::DAY / 2,
                       OVER = COOKING + 5 * CommonUtil::DAY;

// Event 5 starts in week 11 and event 6 in week 13.
std::int64_t startOf(int event) { return WeeklyEvents::startOf(event * WEEKS + 1); }
// In weeks 11 and 12 the division gives 5, as 10 / 2 and 11 / 2 do. From the twelfth day after the
// start of event 5, the answer is 6, although that one hasn't begun.
int eventAt(std::int64_t now) {
    int event = (WeeklyEvents::weekOf(now) - 1) / WEEKS;
    return now < startOf(event) + OVER ? event : event + 1;
}

// In week 11 and the first half day of week 12 this is event 4, after that event 5.
int lastCounted() {
    std::int64_t now = CommonUtil::DeviceTime();
    int event = (WeeklyEvents::weekOf(now) - 1) / WEEKS;
    return now < startOf(event) + COUNTED ? event - 1 : event;
}

List<Ref<ProdEventReward>> rewardsOf(int festival) {
    List<Ref<FestivalRewardRow>> rows;
    for (const Ref<FestivalRewardRow>& row : ServerTable<FestivalRewardRow>::read("festival_reward"))
        if (row->festival_id == festival) rows.add(row);
    List<Ref<ProdEventReward>> rewards;
    for (const Ref<FestivalRewardRow>& row : Rewards::oneForEachPoint(rows)) {
        Ref<ProdEventReward> reward = rewards.add(make<ProdEventReward>());
        // Read after the reward was added, so numbers start at 1.
        reward->rewardNumber = rewards.size();
        reward->requiredPoint = row->point;
        reward->presentType = row->present_type;
        reward->presentCode = row->present_id_in_type;
        reward->presentAmount = row->present_count;
    }
    return rewards;
}

}  // namespace

// The key allows one row for each player and event, which is what lets setPoints replace a total.
Festivals::Festivals(Database& in, Neighbours& around) : database(in), neighbours(around) {
    database.run(
        "CREATE TABLE IF NOT EXISTS festival (event INTEGER, player INTEGER, points INTEGER, "
        "PRIMARY KEY (event, player)) WITHOUT ROWID");
}

Ref<ProdEventSetting> Festivals::currentOrNext(std::int64_t now) {
    List<Ref<FestivalRow>> rows = ServerTable<FestivalRow>::read("festival");
    Ref<ProdEventSetting> event = make<ProdEventSetting>();
    event->id = eventAt(now);
    // The rows take turns: with three of them, event 7 uses rows[1]. The event's id names this one
    // run, while row.id names the content, which comes back. The table must have a row, and adding
    // one changes which content an event number gets.
    const FestivalRow& row = *rows[event->id % rows.size()];
    event->prodEventJsonId = row.id;
    event->startTime = startOf(event->id);
    event->endTime = event->startTime + COOKING;
    event->aggregationCompletedAt = event->startTime + COUNTED;
    event->resultAnnouncementEndedAt = event->startTime + OVER;
    if (Ref<Localize> name = Rules::textsOf("prod_event_" + std::to_string(row.id))) {
        event->name = name->ja;
        event->nameEn = name->en;
        event->nameZHTW = name->zh_tw;
    }
    event->rewards = rewardsOf(row.id);
    event->bonusInfo = make<ProdEventBonusPoint>(row.deco_a, row.deco_b, row.dress_a, row.dress_b);
    return event;
}

void Festivals::refresh(int player) {
    ProdEventData& data = *GameData::INSTANCE->prodEventData;
    // Has to precede the replacement below, which drops the old event and the joinedAt that
    // keepResult needs.
    keepResult(player);
    if (int event = eventAt(CommonUtil::DeviceTime()); !data.prodEvent || data.prodEvent->id != event) {
        data.prodEvent = currentOrNext(CommonUtil::DeviceTime());
        // A new status has no joinedAt, so the player must join each event anew and has no rank
        // until then.
        data.status = make<ProdEventStatus>();
    }
    if (data.status->joinedAt) data.status->rank = placeOf(player, data.prodEvent->id).rank;
}

void Festivals::keepResult(int player) {
    ProdEventData& data = *GameData::INSTANCE->prodEventData;
    Ref<ProdEventSetting> event = data.prodEvent;
    if (!event || !data.status->joinedAt || CommonUtil::DeviceTime() < event->aggregationCompletedAt) return;
    if (!data.histories) data.histories = List<Ref<ProdEventHistory>>{};
    // Between the final count and the end of the results the event stays in place, and each
    // refresh comes by here again. Without this search it would add the same result every time.
    if (data.histories.find(
            [&event](const Ref<ProdEventHistory>& each) { return each->prodEventId == event->id; }))
        return;
    Place place = placeOf(player, event->id);
    data.histories.insert(
        0, make<ProdEventHistory>(place.points, event->id, place.rank, event->startTime, event->endTime));
}

// ---- The ranking
void Festivals::setPoints(int player, int event, int points) {
    // The points are the new total, not an addition.
    database.run("REPLACE INTO festival VALUES (?, ?, ?)", event, player, points);
}

void Festivals::letNeighboursCook(int event) {
    // Capped at the end of the cooking week, so that a call days later gives the same totals. They
    // are worked out from the start of the event each time and overwrite the earlier ones.
    std::int64_t now = std::min(CommonUtil::DeviceTime(), startOf(event) + COOKING);
    for (const Neighbours::Cook& cook : neighbours.cookedSince(startOf(event), now))
        if (cook.points) setPoints(cook.player, event, cook.points);
}

List<Festivals::Place> Festivals::ranking(int event, int count) {
    letNeighboursCook(event);
    List<Place> places;
    // Points of 90, 70, 70 and 50 give the ranks 1, 2, 2 and 4. The player number puts equal
    // points in a fixed order, and SQLite takes a negative limit as none.
    auto rows = database.ask(
        "SELECT player, points, RANK() OVER (ORDER BY points DESC) FROM festival WHERE event = ? "
        "ORDER BY points DESC, player LIMIT ?",
        event, count);
    while (rows.next()) places.add({int(rows.number(0)), int(rows.number(1)), int(rows.number(2))});
    return places;
}
Festivals::Place Festivals::placeOf(int player, int event) {
    letNeighboursCook(event);
    // One more than the number of better players is the same rank that ranking gives: with 70
    // points among 90, 70, 70 and 50, one is better, so it is 2.
    auto own = database.ask(
        "SELECT points, (SELECT COUNT(*) + 1 FROM festival AS other WHERE other.event = mine.event AND "
        "other.points > mine.points) FROM festival AS mine WHERE event = ? AND player = ?",
        event, player);
    if (!own.next()) return {player, 0, 0};
    return {player, int(own.number(0)), int(own.number(1))};
}

// For bestRank to see what neighbours cooked up to the end of the week, this or a ranking of that
// event must run after the week is over.
void Festivals::finishLast() { letNeighboursCook(lastCounted()); }
int Festivals::bestRank(int player) {
    auto best = database.ask(
        "SELECT MIN((SELECT COUNT(*) + 1 FROM festival AS other WHERE other.event = mine.event AND "
        "other.points > mine.points)) FROM festival AS mine WHERE player = ? AND event <= ?",
        player, lastCounted());
    return best.next() ? int(best.number(0)) : 0;
}
