#include "PlayerTest.h"
#include "core/CommonUtil.h"
#include "core/ProdEventRules.h"
#include "core/UpdatedStatus.h"
#include "core/records/ProdEventData.h"
#include "core/records/TileEntity.h"
#include "core/tables/CharaDressHolder.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/ProdEventHolder.h"
#include "core/tables/ProductionBaseHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/SettingHolder.h"

using U = UserDataManager;
using Rules = ProdEventRules;

namespace {

constexpr std::int64_t START = 1000000, END = 2000000, COUNTED = 3000000, OVER = 4000000;
constexpr int BAKERY = 200;

struct ProdEventRulesTest : PlayerTest {
    void SetUp() override {
        PlayerTest::SetUp();
        Install<ProdEventHolder>(R"({"id":1,"enabled":true},{"id":2,"enabled":false})");
        Install<DecoHolder>(R"({"id":1,"enabled":true},{"id":2,"enabled":true},{"id":3,"enabled":true})");
        Install<CharaDressHolder>(R"({"id":5,"enabled":true})");
        Install<ProductionBaseHolder>(R"({"id":100,"type":3},{"id":200,"type":4},{"id":300,"type":1})");
        Install<SettingHolder>(
            R"({"key":"prod_event_effect_a","value":20},{"key":"prod_event_effect_b","value":5},
            {"key":"prod_event_be_collectable_func_items_video_per_day","value":3},
            {"key":"prod_event_reload_all_order_video_per_day","value":1},{"key":"jewel_upper_limit","value":10})");
        event = fromJson<Ref<ProdEventSetting>>(
            R"({"id":7,"prodEventJsonId":1,"startTime":1000000,"endTime":2000000,"aggregationCompletedAt":3000000,
                "resultAnnouncementEndedAt":4000000,"bonusInfo":{"decoA":[1,2],"decoB":[3],"dressA":null,"dressB":[5]},
                "rewards":[{"rewardNumber":1,"requiredPoint":10,"presentType":101,"presentAmount":6},
                           {"rewardNumber":2,"requiredPoint":20,"presentType":101,"presentAmount":6},
                           {"rewardNumber":3,"requiredPoint":20,"presentType":301,"presentCode":2,"presentAmount":1},
                           {"rewardNumber":4,"requiredPoint":99,"presentType":102,"presentAmount":5}]})");
        GameData::INSTANCE->prodEventData->prodEvent = event;
    }
    static int Points(int base, std::int64_t at = START) {
        ProductionItem item;
        item.prod_event_point = base;
        return Rules::CalcProdEventPointByProduce(item, at);
    }
    Ref<ProdEventSetting> event;
};

}  // namespace

TEST_F(ProdEventRulesTest, TheStateOfTheFestivalFollowsTheClock) {
    using enum Rules::ProdEventState;
    auto at = [](std::int64_t now) { return Rules::GetProdEventState(now); };
    EXPECT_EQ(at(START - 1), NONE);
    EXPECT_EQ(at(START), PROD_AND_GET_POINT);
    EXPECT_EQ(at(END), TOTALLING);
    EXPECT_EQ(at(COUNTED), RESULT);
    EXPECT_EQ(at(OVER), NONE);
    event->aggregationCompletedAt = 0;
    EXPECT_EQ(at(OVER), TOTALLING) << "the server isn't ready";
    event->prodEventJsonId = 2;
    EXPECT_EQ(at(START), NONE) << "the festival isn't in the tables";
    GameData::INSTANCE->prodEventData = nullptr;
    EXPECT_EQ(at(START), NONE);
    EXPECT_EQ(Points(10), 0);
    EXPECT_EQ(Rules::GetProdEventRewardList().size(), 0);
}

TEST_F(ProdEventRulesTest, OwnedDecosAndDressesRaiseThePoints) {
    EXPECT_EQ(Points(10), 10);
    EXPECT_EQ(Points(10, END), 0);
    U::AddDeco(3, 2);  // copies don't add up
    EXPECT_EQ(Rules::GetTotalAppliedBonusPercentage(), 5);
    EXPECT_EQ(Points(3), 4) << "a bonus adds at least one";
    EXPECT_EQ(Points(0), 0);
    U::SetTile(make<TileData>(1, 5, 5));
    U::AddCharaDress(5);
    EXPECT_EQ(Rules::GetTotalAppliedBonusPercentage(), 30);
    EXPECT_EQ(Points(11), 14);
    event->bonusInfo->decoA.add(1);
    EXPECT_EQ(Rules::GetTotalAppliedBonusPercentage(), 50) << "a deco that is listed twice counts twice";
}

TEST_F(ProdEventRulesTest, RewardsAreTakenOnceAndWhileThereIsRoom) {
    Rules::AddClientDataEventPoint(20);
    EXPECT_EQ(Rules::GetCanShowReceiveButtonRewardNumbers().size(), 3);
    UpdatedStatus status;
    List<int> given = Rules::ReceiveRewards({1, 2, 3, 4, 5}, status);
    EXPECT_EQ(toJson(given), "[1,3]") << "2 doesn't fit, 4 needs more points, and there is no 5";
    EXPECT_EQ(U::GetTotalJewel(), 6);
    EXPECT_EQ(toJson(Rules::GetCanShowReceiveButtonRewardNumbers()), "[2]");
    EXPECT_EQ(Rules::ReceiveRewards({1, 3}, status).size(), 0);
    EXPECT_FALSE(Rules::HasExpiredRewardReceiveTermForButtonUI(OVER - 1));
    EXPECT_TRUE(Rules::HasExpiredRewardReceiveTermForButtonUI(OVER));
}

TEST_F(ProdEventRulesTest, VideosComeBackAtMidnightInJapan) {
    constexpr std::int64_t MIDNIGHT = 54000000;  // 15:00 in UTC
    event->endTime = 10 * CommonUtil::DAY;
    for (int i = 0; i < 2; ++i) Rules::CountShortenVideo(BAKERY, MIDNIGHT - 1);
    EXPECT_EQ(Rules::GetShortenVideoAvailableCount(BAKERY, MIDNIGHT - 1), 1);
    EXPECT_EQ(Rules::GetShortenVideoAvailableCount(100, MIDNIGHT - 1), 3)
        << "each kind of facility has its own videos";
    EXPECT_EQ(Rules::GetShortenVideoAvailableCount(300, MIDNIGHT - 1), 0) << "a field has none";
    EXPECT_EQ(Rules::GetShortenVideoAvailableCount(BAKERY, MIDNIGHT), 3);
    Rules::CountShortenVideo(BAKERY, MIDNIGHT);
    EXPECT_EQ(Rules::GetShortenVideoAvailableCount(BAKERY, MIDNIGHT), 2);

    EXPECT_TRUE(Rules::CanShowReloadAllOrdersVideo(MIDNIGHT));
    Rules::CountReloadAllOrdersVideo(MIDNIGHT);
    EXPECT_FALSE(Rules::CanShowReloadAllOrdersVideo(MIDNIGHT));
    EXPECT_TRUE(Rules::CanShowReloadAllOrdersVideo(MIDNIGHT + CommonUtil::DAY));
    EXPECT_FALSE(Rules::CanShowReloadAllOrdersVideo(event->endTime));
}
