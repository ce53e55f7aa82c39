#include "PlayerTest.h"
#include "core/CommonUtil.h"
#include "core/LotteryKind.h"
#include "core/LotteryRules.h"
#include "core/UpdatedStatus.h"
#include "core/VideoLottery.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/SettingHolder.h"
#include "core/tables/VideoFreeLotteryDecoHolder.h"
#include "engine/base/DateTime.h"

class LotteryRulesTest : public PlayerTest {
protected:
    static constexpr int TICKET = 93001;
    static constexpr auto JEWEL = SingleDrawMethod::JEWEL, FOR_TICKET = SingleDrawMethod::LOTTERY_TICKET;

    void SetUp() override {
        PlayerTest::SetUp();
        Install<SettingHolder>(
            R"({"key":"lottery_ur_rate","value":301},{"key":"lottery_sr_pickup_rate","value":500},
               {"key":"lottery_single_jewel_cost","value":50},{"key":"lottery_lucky_bag_jewel_cost","value":300},
               {"key":"lottery_ticket_item_id","value":93001},{"key":"deco_upper_limit","value":99},
               {"key":"video_lottery_watching_video_count","value":3})");
        Install<DecoHolder>(
            R"({"id":1,"enabled":true,"rarity":3,"arrange_rank":1,"type":3},{"id":2,"enabled":true,"rarity":3,"arrange_rank":1,"type":3},
               {"id":3,"enabled":true,"rarity":4,"arrange_rank":1,"type":3},{"id":4,"enabled":true,"rarity":4,"arrange_rank":1,"type":3},
               {"id":5,"enabled":true,"rarity":1,"arrange_rank":1,"type":2},{"id":6,"enabled":true,"rarity":2,"arrange_rank":1,"type":2},
               {"id":7,"enabled":true,"rarity":1,"arrange_rank":1,"type":2,"limited":true},
               {"id":2000100,"enabled":true,"rarity":1,"arrange_rank":1,"type":2})");
        Install<LotteryHolder>(
            R"({"id":1,"enabled":true,"deco_id":1,"pickup":true,"show_as_new_until":"0"},
               {"id":2,"enabled":true,"deco_id":2,"show_as_new_until":"0"},
               {"id":3,"enabled":true,"deco_id":3,"pickup":true,"show_as_new_until":"0"},
               {"id":4,"enabled":true,"deco_id":4,"show_as_new_until":"0"},
               {"id":5,"enabled":true,"deco_id":1,"show_as_new_until":"100"},
               {"id":6,"enabled":true,"deco_id":99,"show_as_new_until":"0"})");
        Install<VideoFreeLotteryDecoHolder>(
            R"({"id":1,"enabled":true,"deco_type":2,"odds":1,"normal_rarity_rate":50,"two_deco_rate":50,
                "extra_decos":[4]})");
    }
    static std::string Ids(const List<Ref<Deco>>& decos) {
        std::string ids;
        for (const Ref<Deco>& deco : decos) ids += std::to_string(deco->id) + " ";
        return ids;
    }
};

TEST_F(LotteryRulesTest, TheOddsAddUpToTheWhole) {
    std::string odds, counted;
    for (const LotteryKind& kind : LotteryKind::All()) {
        odds += std::to_string(kind.Odds()) + " ";
        int count = 0;
        for (int drawn = 0; drawn < LotteryKind::WHOLE; ++drawn) {
            LotteryKind of = LotteryKind::Of(drawn);
            count += of.rarity == kind.rarity && of.pickup == kind.pickup;
        }
        counted += std::to_string(count) + " ";
    }
    EXPECT_EQ(odds, "150 150 500 9200 ");  // rounding adds to the most frequent kind
    EXPECT_EQ(counted, odds);
}

TEST_F(LotteryRulesTest, ALuckyBagRepeatsADecoOnlyWhenItHoldsAllOthers) {
    List<int> decos;
    for (int i = 0; i < 4; ++i) {
        int deco = LotteryKind::DrawDeco(decos);
        EXPECT_FALSE(decos.has(deco));
        decos.add(deco);
    }
    EXPECT_TRUE(decos.has(LotteryKind::DrawDeco(decos)));
}

TEST_F(LotteryRulesTest, NewDecosStandFirst) {
    auto others = [](std::int64_t now) {
        std::string ids;
        for (const Ref<Lottery>& row : LotteryKind{3, false}.FindDecoLotteries(now))
            ids += std::to_string(row->id) + " ";
        return ids;
    };
    EXPECT_EQ(others(99999), "5 2 ");
    EXPECT_EQ(others(100000), "2 5 ");
}

TEST_F(LotteryRulesTest, OnlyJewelsBringStampsAndTheFifthATicket) {
    UserDataManager::AddFreeJewel(1000);
    EXPECT_FALSE(LotteryRules::CanPaySingleDrawCost(FOR_TICKET));
    EXPECT_FALSE(LotteryRules::CanPaySingleDrawCost(SingleDrawMethod(3)));
    for (int i = 0; i < 4; ++i) LotteryRules::PaySingleDraw(JEWEL);
    EXPECT_EQ(LotteryRules::GetCurrentStampCount(), 4);
    UpdatedStatus full = *LotteryRules::PaySingleDraw(JEWEL);
    EXPECT_EQ(full.items.get(TICKET), 1) << "the status that the server checks must include the new ticket";
    EXPECT_EQ(LotteryRules::GetCurrentStampCount(), 0);
    ASSERT_TRUE(LotteryRules::CanPaySingleDrawCost(FOR_TICKET));
    LotteryRules::PaySingleDraw(FOR_TICKET);
    EXPECT_EQ(LotteryRules::GetCurrentStampCount(), 0);
    EXPECT_EQ(UserDataManager::GetTotalJewel(), 750);
}

TEST_F(LotteryRulesTest, ALuckyBagIsDrawnOnceAWeekAndCanBeBoughtLater) {
    std::int64_t last = fromIso8601("2025-08-05T14:59:59.999Z");  // the week ends with Tuesday in Japan
    LotteryRules::ReceiveLuckyBag(7, {1, 1, 3}, last);
    EXPECT_FALSE(LotteryRules::CanDrawLuckyBag(last));
    EXPECT_TRUE(LotteryRules::CanDrawLuckyBag(last + 1));

    UserDataManager::AddFreeJewel(299);
    EXPECT_FALSE(LotteryRules::CanPurchaseLuckyBag(7));
    UserDataManager::AddFreeJewel(1);
    EXPECT_FALSE(LotteryRules::CanPurchaseLuckyBag(8));
    ASSERT_TRUE(LotteryRules::CanPurchaseLuckyBag(7));
    UpdatedStatus status = *LotteryRules::BuyLuckyBag(7, last + CommonUtil::DAY);
    EXPECT_EQ(status.decos.get(1), 2);
    EXPECT_EQ(status.decos.get(3), 1);
    // A purchase after the bag's week is dated to the end of that week.
    EXPECT_EQ(LotteryRules::GetLuckyBagHistoryFromTime(last)->purchasedAt, last);
    EXPECT_EQ(LotteryRules::GetCurrentStampCount(), 1);
    UserDataManager::AddFreeJewel(300);
    EXPECT_FALSE(LotteryRules::CanPurchaseLuckyBag(7)) << "a bag is bought once";
}

TEST_F(LotteryRulesTest, AVideoDrawBringsOnlyDecosOfItsLineup) {
    EXPECT_EQ(Ids(VideoLottery::GetDecoVideoLotteries(1)), "5 ")
        << "without limited decos, and without the house";
    EXPECT_EQ(Ids(VideoLottery::GetDecoVideoLotteries(2)), "6 ");
    EXPECT_EQ(Ids(VideoLottery::GetDecoVideoLotteries(3)), "");
    EXPECT_EQ(Ids(VideoLottery::GetDecoVideoLotteries(4)), "4 ");
    std::set<int> drawn;
    for (int i = 0; i < 200; ++i) drawn.insert(VideoLottery::Draw(0)->decoId);
    EXPECT_EQ(drawn, (std::set<int>{4, 5, 6}));
}

TEST_F(LotteryRulesTest, ADayOfVideoDrawsBeginsAtSevenUtc) {
    std::int64_t evening = fromIso8601("2025-03-02T06:59:59.999Z");  // the day's last moment
    for (std::int64_t at : {evening - 1000, evening}) VideoLottery::Receive(VideoLottery::Draw(at));
    EXPECT_EQ(VideoLottery::GetVideosLeft(evening), 1);
    EXPECT_EQ(VideoLottery::GetWatchingVideoNextTimelineMillSec(evening - 5000), evening);
    EXPECT_EQ(VideoLottery::GetVideosLeft(evening + 1), 3);
}
