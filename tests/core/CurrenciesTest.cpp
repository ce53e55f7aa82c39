#include <climits>

#include "PlayerTest.h"
#include "core/LevelRise.h"
#include "core/UpdatedStatus.h"
#include "core/records/CoreEntity.h"
#include "core/records/RecycleData.h"
#include "core/tables/DecoArrangeRankHolder.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/LevelHolder.h"
#include "core/tables/SettingHolder.h"

using Currencies = PlayerTest;
using U = UserDataManager;

TEST_F(Currencies, GainsStopAtTheLimitAndNeverLowerTheBalance) {
    struct Case {
        int held, add, then;
    };
    for (Case c : {Case{10, 5, 15},
                   {999, 5, 1000},
                   {1000, 5, 1000},
                   {300, -500, 0},
                   {1200, 5, 1200},  // more than the limit, which was higher before
                   {1200, -50, 1150},
                   {-3, 5, 2},
                   {5, INT_MAX, 1000}}) {
        auto core = GameData::INSTANCE->coreData;
        core->playerCoin = core->point = core->playerRecyclePoint = c.held;
        U::AddCoin(c.add);
        U::AddSubscriptionPoints(c.add);
        U::AddRecyclePoints(c.add);
        EXPECT_EQ(U::GetCoin(), c.then) << c.held << " + " << c.add;
        EXPECT_EQ(U::GetSubscriptionPoint(), c.then) << c.held << " + " << c.add;
        EXPECT_EQ(U::GetRecyclePoint(), c.then) << c.held << " + " << c.add;
    }
}

TEST_F(Currencies, WithoutASettingThereIsNoLimit) {
    Install<SettingHolder>("");
    U::AddCoin(INT_MAX);
    EXPECT_EQ(U::GetCoin(), INT_MAX);
    U::AddCoin(1);
    EXPECT_EQ(U::GetCoin(), INT_MAX);
}

TEST_F(Currencies, QuestsCountOnlyCoinsThatFitBelowTheLimit) {
    U::SetCoin(995);
    Heard();
    U::AddCoin(20);
    EXPECT_EQ(Heard(), "OnCoinChange, QuestEvent 31 0 5");
    U::AddCoin(20);
    EXPECT_EQ(Heard(), "OnCoinChange");
    U::UseCoin(1500);
    EXPECT_EQ(Heard(), "OnCoinChange, coins -1500");
    EXPECT_EQ(U::GetCoin(), -500);
    U::AddCoin(600, true);  // not counted by quests
    EXPECT_EQ(Heard(), "OnCoinChange");
}

TEST_F(Currencies, JewelsAreSpentBoughtOnesFirst) {
    U::SetFreeJewel(10);
    U::SetPayJewel(3);
    Heard();
    U::UseJewel(5);
    EXPECT_EQ(Heard(), "OnTotalJewelChange, jewels -3, OnTotalJewelChange, jewels -2");
    EXPECT_EQ(U::GetPayJewel(), 0);
    EXPECT_EQ(U::GetFreeJewel(), 8);
    U::SetPayJewel(7);
    U::UseJewel(5);
    EXPECT_EQ(U::GetPayJewel(), 2);
    EXPECT_EQ(U::GetFreeJewel(), 8);
}

TEST_F(Currencies, FreeJewelsFillTheRoomThatBoughtOnesLeave) {
    auto core = GameData::INSTANCE->coreData;
    struct Case {
        int free, paid, add, then;
    };
    for (Case c : {Case{40, 60, 10, 40}, {30, 60, 20, 40}, {0, 130, 10, 0}, {20, 130, 10, 20}}) {
        core->playerJewelFree = c.free;
        core->playerJewelPay = c.paid;
        U::AddFreeJewel(c.add);
        EXPECT_EQ(U::GetFreeJewel(), c.then) << c.free << " free, " << c.paid << " bought";
    }
    core->playerJewelPay = 140;
    U::AddPayJewel(100);  // the player paid for them
    EXPECT_EQ(U::GetPayJewel(), 240);
    U::SetFreeJewel(600000);
    EXPECT_EQ(U::GetTotalJewel(), 500000);  // SetFreeJewel allows no more
}

TEST_F(Currencies, ALevelUpRaisesOneLevelAtATime) {
    U::SetLevel(1);
    Heard();
    U::SetLevel(1);
    EXPECT_EQ(Heard(), "");
    U::AddExp(-5);  // takes back experience that a level-up has used already
    EXPECT_EQ(U::GetXp(), -5);
    U::AddExp(40);
    EXPECT_EQ(Heard(), "");
    U::CheckLevelUp();
    EXPECT_EQ(U::GetLevel(), 2);
    EXPECT_EQ(U::GetXp(), 25);
    EXPECT_EQ(U::GetFreeJewel(), 3);
    EXPECT_EQ(U::GetDecoCount(Deco::ID_HATAKE), 2);
    EXPECT_EQ(U::GetDecoCount(20), 0);  // a level gives fields or a deco, never both
    EXPECT_EQ(U::GetExpToNextLevel(), -5);
    U::CheckLevelUp();
    EXPECT_EQ(U::GetLevel(), 3);
    EXPECT_EQ(U::GetXp(), 5);
    EXPECT_EQ(U::GetDecoCount(20), 1);

    U::AddExp(1000);
    U::CheckLevelUp();  // at the highest level, experience is only saved up, to its limit
    EXPECT_EQ(U::GetLevel(), 3);
    EXPECT_EQ(U::GetXp(), 50);
    EXPECT_EQ(U::GetExpToNextLevel(), 0);
}

TEST_F(Currencies, ALevelsPortraitBecomesExperienceIfThePlayerHasIt) {
    Install<LevelHolder>(R"({"id":1,"enabled":true},{"id":2,"enabled":true,"xp":10,"lvup_profile_icon":6},
        {"id":3,"enabled":true,"xp":20,"lvup_profile_icon":6})");
    Install<SettingHolder>(R"({"key":"profile_icon_to_xp","value":7})");
    U::SetLevel(1);
    EXPECT_FALSE(LevelRise().IsDue());
    U::AddExp(30);
    EXPECT_TRUE(LevelRise().Do()->profileIcons.has(6));
    EXPECT_TRUE(U::HaveProfileIcon(6));
    EXPECT_FALSE(LevelRise().Do()->profileIcons.has(6));
    EXPECT_EQ(U::GetXp(), 7);
}

TEST_F(Currencies, ADisabledLevelIsSkipped) {
    Install<LevelHolder>(R"({"id":1,"enabled":true},{"id":2,"xp":10},{"id":3,"enabled":true,"xp":20})");
    U::SetLevel(1);
    U::AddExp(1000);
    EXPECT_EQ(U::GetXp(), 70);
    U::CheckLevelUp();
    EXPECT_EQ(U::GetLevel(), 3);
    EXPECT_EQ(U::GetXp(), 50);
}

TEST_F(Currencies, RecyclingManyAtOncePaysABonus) {
    auto rank = [](int bonusEvery) {
        Install<DecoArrangeRankHolder>(
            R"({"id":12,"rank":1,"rarity":2,"default_recycle_point":5,"bonus_recycle_point":4,"onetime_recycle_count_to_get_bonus":)" +
            std::to_string(bonusEvery) + "}");
    };
    rank(3);
    EXPECT_EQ(U::RecyclePointToCalculate(20, 7), 43);
    EXPECT_EQ(U::RecyclePointToCalculate(20, INT_MAX), INT_MAX);
    EXPECT_EQ(U::RecyclePointToCalculate(99, 7), 0);
    rank(0);
    EXPECT_EQ(U::RecyclePointToCalculate(20, 7), 35);
    rank(-1);
    EXPECT_EQ(U::RecyclePointToCalculate(20, 7), 35);

    U::AddRecycleHistory(20, 1, 100, 5);
    U::AddRecycleHistory(21, 2, 200, 9);
    EXPECT_EQ(U::GetRecycleHistories()[0]->decoId, 21);
    EXPECT_EQ(U::GetRecycleHistories()[1]->recyclePoint, 5);
}

TEST_F(Currencies, BonusRatesOfOrdersAreInTenths) {
    EXPECT_EQ(U::CalcBonusOrderXp(7, 15), 10);
    EXPECT_EQ(U::CalcBonusOrderCoin(125, 15), 187);
    EXPECT_EQ(U::CalcBonusOrderCoin(INT_MAX, 20), INT_MAX);
}
