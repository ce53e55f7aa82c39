#include "PlayerTest.h"
#include "core/LoginBonusPresent.h"
#include "core/UpdatedStatus.h"
#include "core/records/LoginBonusData.h"
#include "core/tables/ItemHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/SettingHolder.h"

using LoginBonusRules = PlayerTest;

static constexpr std::int64_t HOUR = 3600000, DAY = 24 * HOUR, START = 1000 * DAY + 5 * HOUR;

static Ref<LoginBonus> calendarOf(int days, std::int64_t length) {
    auto calendar = make<LoginBonus>();
    calendar->startTime = START;
    calendar->endTime = START + length;
    calendar->items = List<Ref<LoginBonusItem>>{};
    for (int i = 0; i < days; ++i) calendar->items.add(make<LoginBonusItem>());
    return calendar;
}

TEST_F(LoginBonusRules, EachDayOfACalendarHasOnePresent) {
    Ref<LoginBonus> calendar = calendarOf(3, 5 * DAY);
    EXPECT_FALSE(calendar->IsReceivable(START - 1));
    EXPECT_TRUE(calendar->IsReceivable(START));
    EXPECT_FALSE(calendar->IsReceivable(START + 5 * DAY));

    calendar->receivedCount = 1;
    for (auto [received, next] : {std::pair(0 * HOUR, DAY), {DAY - 1, DAY}, {30 * HOUR, 2 * DAY}}) {
        calendar->lastReceivedAt = START + received;
        EXPECT_EQ(calendar->CalcNextPeriodSwitchTimeFromLastReceived(), START + next);
        EXPECT_FALSE(calendar->IsReceivable(START + next - 1));
        EXPECT_TRUE(calendar->IsReceivable(START + next));
    }
    for (auto [left, days] : {std::pair(36 * HOUR, 1), {24 * HOUR, 1}, {23 * HOUR, 0}, {-HOUR, 0}}) {
        calendar->endTime = START + 2 * DAY + left;
        EXPECT_EQ(calendar->CalcRemainingBonusReceivableDayCount(), days) << left / HOUR << " h left";
    }
    calendar->endTime = START + 5 * DAY;
    calendar->receivedCount = 3;
    EXPECT_FALSE(calendar->IsReceivable(START + 4 * DAY));

    LoginBonusData all;
    EXPECT_FALSE(all.GetUnacquiredLoginBonus(START));
    all.loginBonuses = {make<LoginBonus>(), calendar, calendarOf(1, DAY), calendarOf(1, DAY)};
    EXPECT_EQ(all.GetUnacquiredLoginBonus(START), all.loginBonuses[2]);
}

TEST_F(LoginBonusRules, TheLuckyDrawComesBackAtNoonInJapan) {
    RandomLoginBonusData draws;
    EXPECT_TRUE(draws.CanDrawRandomLoginBonus(START));
    std::int64_t noon = 1000 * DAY + 3 * HOUR;
    draws.lastBasicRewardGivenAt = noon - 1;
    EXPECT_TRUE(draws.CanDrawRandomLoginBonus(noon));
    draws.lastBasicRewardGivenAt = noon;
    EXPECT_FALSE(draws.CanDrawRandomLoginBonus(noon + 20 * HOUR));
}

// What doesn't fit is sold: goods for coins, other things for coupons, and these for experience.
TEST_F(LoginBonusRules, APresentThatDoesNotFitIsSold) {
    Install<SettingHolder>(
        R"({"key":"coupon_item_id","value":9},{"key":"ingredient_item_upper_limit","value":999},
        {"key":"initial_capacity","value":100},{"key":"coin_upper_limit","value":9999},{"key":"xp_pool_upper_limit","value":9999})");
    Install<ItemHolder>(R"({"id":1,"enabled":true,"type":1},
        {"id":2,"enabled":true,"type":2,"special_coupon":3,"special_xp":7},{"id":9,"enabled":true,"type":4,"special_xp":5})");
    Install<ProductionItemHolder>(R"({"id":1,"order_coin":9})");
    int capacity = UserDataManager::GetWarehouseCapacity(true);
    struct Case {
        int item, held, coupons, kept, coins, newCoupons, xp;
    };
    for (const Case& each : List<Case>{{1, capacity - 10, 0, 10, 0, 0, 0},
                                       {1, capacity - 5, 0, 5, 25, 0, 0},
                                       {1, capacity + 3, 0, 0, 50, 0, 0},
                                       {2, 995, 0, 4, 0, 18, 0},
                                       {2, 999, 980, 0, 0, 19, 11 * 7},
                                       {9, 0, 995, 4, 0, 4, 6 * 5}}) {
        SCOPED_TRACE(testing::Message() << "item " << each.item << ", " << each.held << " held");
        GameData::INSTANCE = make<GameData>();
        if (each.held) UserDataManager::AddItem(each.item, each.held, false);
        if (each.coupons) UserDataManager::AddItem(9, each.coupons, false);
        int coins = UserDataManager::GetCoin(), xp = UserDataManager::GetXp();
        LoginBonusItem present{1, 10, each.item, PresentType::ITEM};
        LoginBonusItemTransformData instead = LoginBonusPresent::CalcItemTransformData(present);
        EXPECT_EQ(instead.soldItemCount, 10 - each.kept);
        UpdatedStatus status;
        LoginBonusPresent::Add(present, status);
        if (each.item != 9) EXPECT_EQ(UserDataManager::GetItemCount(each.item), each.held + each.kept);
        EXPECT_EQ(UserDataManager::GetItemCount(9), each.coupons + each.newCoupons);
        EXPECT_EQ(UserDataManager::GetCoin(), coins + each.coins);
        EXPECT_EQ(UserDataManager::GetXp(), xp + each.xp);
    }
}
