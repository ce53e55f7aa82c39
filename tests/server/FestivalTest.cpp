/*
 * Plays through week-long cooking events: dishes bring points, points bring rewards, and a
 * finished event leaves its rank in the history. Cook and Collect change the local state first and
 * then send the matching request, as the game does. The clock is moved with Pass, and Enter
 * afterwards brings the data that Data and Phase look at, which is why PassUntil does both. Some
 * tests stop the server to edit its saved state.
 */
#include <fstream>

#include "ServerTest.h"
#include "core/CommonUtil.h"
#include "core/ProdEventRules.h"
#include "core/UpdatedStatus.h"
#include "core/Workshop.h"
#include "core/records/ProdEventData.h"
#include "core/records/SocialEntity.h"
#include "core/tables/ProductionItemHolder.h"
#include "net/wire/EventApi.h"
#include "net/wire/ProductionApi.h"
#include "net/wire/SocialApi.h"

using State = ProdEventRules::ProdEventState;

// The tests begin on the fifth day of an event.
class FestivalTest : public ServerTest {
protected:
    static constexpr int FRUIT_BAR = 1040200, JUICE = 40101, X = 60, Y = 60;

    FestivalTest() {
        // Has to be written before the first Enter, so that the farm begins this way. The tile
        // must agree with FRUIT_BAR, X and Y, by which Cook and Collect find the workshop. At two
        // strawberries a juice, the forty last for twenty.
        std::ofstream(folder + "/begin.json")
            << R"({"level": 12, "items": {"10101": 40}, "tiles": [{"decoId": 1040200, "x": 60, "y": 60}]})";
        Enter();
    }
    // Fails a test whose log holds this phrase even if every answer was as expected. Cook and
    // Collect therefore have to keep the local counts exact.
    ~FestivalTest() override { EXPECT_EQ(Log().find("count differently"), std::string::npos) << Log(); }

    static ProdEventData& Data() { return *GameData::INSTANCE->prodEventData; }
    static State Phase() { return ProdEventRules::GetProdEventState(CommonUtil::DeviceTime()); }
    void PassUntil(std::int64_t time) {
        // Times are in milliseconds and Pass takes seconds. The division drops the rest, so one
        // second more leads past the moment: 2,500 ms left become 2 + 1 = 3 seconds.
        Pass(int((time - CommonUtil::DeviceTime()) / 1000) + 1);
        Enter();
    }
    // Begins a juice and leaves the clock a second after it is done, so Collect may follow at
    // once. The strawberries are used before the status is filled.
    void Cook() {
        Workshop::Own(FRUIT_BAR, X, Y)
            .Cook(*ProductionItemHolder::INSTANCE->FindById(JUICE), CommonUtil::DeviceTime());
        UserDataManager::UseItem(10101, 2);
        Ref<UpdatedStatus> status = UpdatedStatus::Create();
        status->UpdateItem(10101);
        StartProductionItemKitchenReq start;
        start.updatedStatus = status->ConvertToHash();
        start.itemId = JUICE;
        start.x = X;
        start.y = Y;
        EXPECT_EQ(Try(Api::StartProductionItemKitchen, start), "ok. ");
        Pass(91);  // a juice takes 90 seconds
    }
    void Collect() {
        Workshop bar = Workshop::Own(FRUIT_BAR, X, Y);
        // Brings the workshop up to the present, so that the juice is on the showcase before
        // position 0 is taken.
        bar.Settle(CommonUtil::DeviceTime());
        const ProductionItem& juice = *ProductionItemHolder::INSTANCE->FindById(JUICE);
        bar.Give(juice, 1);
        bar.TakeFromShowcase({0});
        Ref<UpdatedStatus> status = UpdatedStatus::Create();
        status->UpdateItem(JUICE);
        TakeProductionItemKitchenReq take;
        take.updatedStatus = status->ConvertToHash();
        take.prodEventAcquiredAt = CommonUtil::DeviceTime();
        // Worked out for the very time that is sent along, so points and time can't disagree at
        // the edge of an event.
        take.prodEventPoint = ProdEventRules::CalcProdEventPointByProduce(juice, take.prodEventAcquiredAt);
        take.showcaseIndexes = {0};
        take.x = X;
        take.y = Y;
        // Joining is a request of its own and goes out before the first dish that brings points. A
        // dish without points joins nothing, and neither does a player whose joinedAt is set.
        if (take.prodEventPoint && !Data().status->joinedAt) {
            ProdEventStartReq join;
            join.prodEventId = Data().prodEvent->id;
            join.startTime = CommonUtil::DeviceTime();
            EXPECT_EQ(Try(Api::ProdEventStart, join), "ok. ");
        }
        EXPECT_EQ(Try(Api::TakeProductionItemKitchen, take), "ok. ");
    }
    ProdEventRankingReq OfThis() {
        ProdEventRankingReq request;
        request.prodEventId = Data().prodEvent->id;
        return request;
    }
};

TEST_F(FestivalTest, EventsFollowEachOtherForMonths) {
    Set<int> festivals;
    for (int i = 0; i < 8; ++i) {
        // A copy, because the passes below bring in the following event while the times of this
        // one are still needed.
        ProdEventSetting event = *Data().prodEvent;
        festivals.add(event.prodEventJsonId);
        EXPECT_EQ(event.endTime - event.startTime, 7 * CommonUtil::DAY);
        EXPECT_FALSE(event.name.empty() || event.nameEn.empty() || event.nameZHTW.empty());
        EXPECT_GE(event.rewards.size(), 10);
        // The first round starts in the middle of a running event, so only the later ones wait for
        // a beginning.
        if (i) PassUntil(event.startTime);
        EXPECT_EQ(Phase(), State::PROD_AND_GET_POINT) << i;
        // Each pass ends at most a second after the limit, so the checks see every phase just as
        // it opens.
        PassUntil(event.endTime);
        EXPECT_EQ(Phase(), State::TOTALLING);
        PassUntil(event.aggregationCompletedAt);
        EXPECT_EQ(Phase(), State::RESULT);
        PassUntil(event.resultAnnouncementEndedAt);
        EXPECT_EQ(Phase(), State::NONE);
        EXPECT_EQ(Data().prodEvent->id, event.id + 1) << "players hear of the next one before it begins";
    }
    // The set drops repeats: eight events may share festivals as long as three different ones
    // occur.
    EXPECT_GE(festivals.size(), 3);
    EXPECT_FALSE(Data().histories && Data().histories.size()) << "festivals without points leave no history";
}

TEST_F(FestivalTest, CookingBringsPointsRewardsARankAndAMedal) {
    for (int i = 0; i < 4; ++i) {
        Cook();
        Collect();
    }
    Enter();
    // Four juices for 16 points or more, so at least 4 each on average.
    EXPECT_GE(ProdEventRules::GetMyPoint(), 16);
    // Kept as plain numbers, to compare with the history once the event is over.
    int points = ProdEventRules::GetMyPoint(), rank = ProdEventRules::GetMyRank();
    EXPECT_GT(rank, 5) << "the neighbours have cooked for days";

    ProdEventReceiveReq receive;
    receive.prodEventId = Data().prodEvent->id;
    receive.rewardNumbers = {2};
    receive.receivedAt = CommonUtil::DeviceTime();
    EXPECT_NE(Try(Api::ProdEventReceive, receive), "ok. ") << "the second reward takes more points";
    receive.rewardNumbers = {1};
    int coins = UserDataManager::GetCoin();
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    status->coin += 300;
    receive.updatedStatus = status->ConvertToHash();
    EXPECT_EQ(Try(Api::ProdEventReceive, receive), "ok. ");
    EXPECT_NE(Try(Api::ProdEventReceive, receive), "ok. ") << "the first reward was taken already";
    // Checked after the refused repeat, so it shows that the 300 coins were paid once and not
    // twice.
    EXPECT_EQ(UserDataManager::GetCoin(), coins + 300);

    int event = Data().prodEvent->id;
    PassUntil(Data().prodEvent->aggregationCompletedAt);
    ASSERT_EQ(Data().histories.size(), 1);
    EXPECT_EQ(Data().histories[0]->prodEventId, event);
    EXPECT_EQ(Data().histories[0]->point, points);
    // The neighbours go on earning until the end while the player has stopped, so the rank can
    // stay or become a larger number, but not a smaller one.
    EXPECT_GE(Data().histories[0]->rank, rank);
    // Far longer than an event of seven days. Events in which the player does nothing add no
    // history, and the points don't carry over.
    Pass(40 * 24 * 3600);
    Enter();
    EXPECT_EQ(Data().histories.size(), 1);
    EXPECT_EQ(ProdEventRules::GetMyPoint(), 0);

    // With a single event played, the best rank in the profile has to be the rank of that event.
    GetOtherUserProfileReq profile;
    profile.targetUserIds = {UserDataManager::GetUserId()};
    EXPECT_EQ(Ask(Api::GetOtherUserProfile, profile)->profiles[0]->prodEventBestRank,
              Data().histories[0]->rank);
}

TEST_F(FestivalTest, AReturningFestivalOffersOnlyRewardsThatThePlayerLacks) {
    constexpr int TALE_OF_WHO_HAS_NOT_COME = 84;  // Hazelmote, who tells it, isn't on this farm
    // Takes all the rewards on offer in seven events in a row, so each later list is checked
    // against everything that the earlier ones gave.
    for (int i = 0; i < 7; ++i) {
        if (i) PassUntil(Data().prodEvent->startTime);
        // The points are edited while the server is stopped and reach the player with the next
        // Enter. They have to be enough for all the listed rewards in one request.
        KillServer();
        SetState("prodEventData", "status.point", "9999");
        StartServer();
        Enter();
        ProdEventReceiveReq take;
        take.rewardNumbers = List<int>{};
        for (const Ref<ProdEventReward>& reward : ProdEventRules::GetProdEventRewardList()) {
            EXPECT_FALSE(UserDataManager::HasAlready(reward->presentType, reward->presentCode))
                << "festival " << i << ", " << reward->requiredPoint << " points";
            EXPECT_NE(reward->presentCode, TALE_OF_WHO_HAS_NOT_COME);
            take.rewardNumbers.add(reward->rewardNumber);
        }
        Ref<UpdatedStatus> status = UpdatedStatus::Create();
        // Fills the status it is given, so it has to run before the hash is made.
        ProdEventRules::ReceiveRewards(take.rewardNumbers, *status);
        take.updatedStatus = status->ConvertToHash();
        take.prodEventId = Data().prodEvent->id;
        take.receivedAt = CommonUtil::DeviceTime();
        EXPECT_EQ(Try(Api::ProdEventReceive, take), "ok. ");
        // From here on Data holds the next event, whose start the next round waits for.
        PassUntil(Data().prodEvent->resultAnnouncementEndedAt);
    }
}

TEST_F(FestivalTest, NeighboursEarnPointsThroughTheWeek) {
    auto ranking = [this] { return Ask(Api::ProdEventRankingTopShow, OfThis())->statuses; };
    List<Ref<SocialProdEventStatus>> first = ranking();
    ASSERT_GT(first.size(), 8);
    for (int i = 1; i < first.size(); ++i) EXPECT_LE(first[i]->point, first[i - 1]->point);
    EXPECT_EQ(first[0]->rank, 1);
    EXPECT_FALSE(first[0]->name.empty());
    Pass(24 * 3600);
    int more = 0;
    List<Ref<SocialProdEventStatus>> later = ranking();
    for (const Ref<SocialProdEventStatus>& line : later) {
        // Somebody may have come onto the list during the day. Without an earlier line, the
        // comparison is with zero points.
        Ref<SocialProdEventStatus> before = first.find(
            [&line](const Ref<SocialProdEventStatus>& each) { return each->userId == line->userId; });
        EXPECT_GE(line->point, before ? before->point : 0) << line->name;
        // Adds 1 for a line that rose and 0 for one that stood still.
        more += line->point > (before ? before->point : 0);
    }
    EXPECT_GT(more, 3);

    EXPECT_EQ(Ask(Api::ProdEventFollowShow, OfThis())->statuses.size(), 0);
    FollowUserReq follow;
    // Index 2 is the third place, hence the rank of 3 expected below.
    follow.followUserId = later[2]->userId;
    Ask(Api::FollowUser, follow);
    // The list was empty before; with one friend followed and a juice collected it has two lines,
    // the friend's and the player's own.
    Cook();
    Collect();
    List<Ref<SocialProdEventStatus>> friends = Ask(Api::ProdEventFollowShow, OfThis())->statuses;
    ASSERT_EQ(friends.size(), 2);
    EXPECT_EQ(friends[0]->rank, 3) << "friends show their rank among all players";
    EXPECT_EQ(friends[1]->userId, UserDataManager::GetUserId());
    EXPECT_EQ(friends[1]->rank, Ask(Api::ProdEventRankShow, OfThis())->status->rank);
}

TEST_F(FestivalTest, VideosEndWaitsOnlyAFewTimesADay) {
    ProdEventShortenItemsVideoReq video;
    video.x = X;
    video.y = Y;
    EXPECT_NE(Try(Api::ProdEventShortenKitchenItemsVideo, video), "ok. ") << "there is no dish to finish";
    for (int i = 0; i < 3; ++i) {
        Cook();
        // Cook has moved the clock past the end of the dish. Without going back there would be no
        // wait left for the video to end.
        Pass(-91);  // back to when the dish was begun
        // The videos for i = 0 and 1 are accepted and the third is refused. That last dish is
        // still cooking, so it isn't collected.
        EXPECT_EQ(Try(Api::ProdEventShortenKitchenItemsVideo, video) == "ok. ", i < 2) << i;
        if (i < 2) Collect();
    }
    ProdEventReloadOrdersVideoReq reload;
    reload.reloadAt = CommonUtil::DeviceTime();
    int orders = UserDataManager::GetOrderDataDict().size();
    // Three reloads go through, each with a full set of orders; the fourth, below, is refused.
    for (int i = 0; i < 3; ++i)
        EXPECT_EQ(Ask(Api::ProdEventReloadOrdersVideo, reload)->orders.size(), orders);
    EXPECT_NE(Try(Api::ProdEventReloadOrdersVideo, reload), "ok. ");
}

TEST_F(FestivalTest, AVideoThatRunsPastTheFestivalsEndStillCounts) {
    // Moves the clock without entering again, like a player who stays in the game. The first
    // request comes about a minute after the end and the second about 21 minutes after it, so the
    // time allowed runs out in between.
    Pass(int((Data().prodEvent->endTime - CommonUtil::DeviceTime()) / 1000) + 60);
    ProdEventReloadOrdersVideoReq reload;
    reload.reloadAt = CommonUtil::DeviceTime();
    EXPECT_EQ(Try(Api::ProdEventReloadOrdersVideo, reload), "ok. ");
    Pass(20 * 60);
    reload.reloadAt = CommonUtil::DeviceTime();
    EXPECT_NE(Try(Api::ProdEventReloadOrdersVideo, reload), "ok. ");
}
