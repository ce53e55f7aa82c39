/*
 * Collects daily presents while the clock moves through weeks: those of a calendar, and a lucky
 * draw with a second prize. The bonuses are switched on in begin.json before the first Enter.
 * Entering again may bring another calendar, so Calendar and NextDay read the current one at each
 * call.
 */
#include <fstream>

#include "ServerTest.h"
#include "core/records/LoginBonusData.h"
#include "core/tables/RandomLoginBonusHolder.h"
#include "net/wire/LoginBonusApi.h"

class LoginBonusTest : public ServerTest {
protected:
    static constexpr int DAY = 24 * 3600;

    LoginBonusTest() {
        std::ofstream(folder + "/begin.json") << R"({"dailyBonuses": true})";
        Enter();
    }
    Ref<LoginBonus> Calendar() const { return GameData::INSTANCE->loginBonusData->loginBonuses[0]; }
    // Asks for the present after the last one received: with 4 received, the count is 5.
    ReceiveLoginBonusReq NextDay() const {
        ReceiveLoginBonusReq day;
        day.id = Calendar()->id;
        day.count = Calendar()->receivedCount + 1;
        day.receivedAt = Now::Time();
        return day;
    }
};

TEST_F(LoginBonusTest, TheCalendarsHaveAPresentForEachDay) {
    int first = Calendar()->id;
    for (int day = 0; day < 25; ++day) {
        // A copy made before receiving, since the calendar then moves on to another present.
        const LoginBonusItem present = *Calendar()->GetNextItem();
        int coins = UserDataManager::GetCoin(), jewels = UserDataManager::GetTotalJewel();
        Ref<ReceiveLoginBonusRes> answer = Ask(Api::ReceiveLoginBonus, NextDay());
        // Only a present box puts box items into the answer.
        EXPECT_EQ(bool(answer->rewardBoxItems), present.IsPresentBoxLoginBonus());
        Enter();
        if (present.presentType == PresentType::COIN)
            EXPECT_EQ(UserDataManager::GetCoin(), coins + present.presentAmount);
        if (present.presentType == PresentType::JEWEL_FREE)
            EXPECT_EQ(UserDataManager::GetTotalJewel(), jewels + present.presentAmount);
        if (!day) EXPECT_EQ(Try(Api::ReceiveLoginBonus, NextDay()), "400 53. ") << "one present a day";
        Pass(DAY);
        Enter();
    }
    // Ids rise by one from calendar to calendar, so 25 days have to reach the third at least.
    EXPECT_GE(Calendar()->id, first + 2);
}

TEST_F(LoginBonusTest, ACalendarWaitsForTwoWeeksAtMost) {
    int calendar = Calendar()->id;
    Ask(Api::ReceiveLoginBonus, NextDay());
    // After 13 days away the calendar still stands at its one present. The 14th day brings the
    // next calendar, which gives a present at once.
    Pass(13 * DAY);
    Enter();
    EXPECT_EQ(Calendar()->receivedCount, 1);
    Pass(DAY);
    Enter();
    EXPECT_EQ(Calendar()->id, calendar + 1);
    EXPECT_EQ(Try(Api::ReceiveLoginBonus, NextDay()), "ok. ");
}

TEST_F(LoginBonusTest, TheLuckyDrawHasASecondPrizeForAVideo) {
    RandomLoginBonusReceiveReq draw;
    draw.givenAt = Now::Time();
    Ref<RandomLoginBonusReceiveRes> first = Ask(Api::RandomLoginBonusReceive, draw);
    EXPECT_GT(first->randomLoginBonusId, 0);
    RandomLoginBonusAddReq second;
    second.randomLoginBonusLogID = first->randomLoginBonusLogID;
    Ref<RandomLoginBonus> prize = first->GetReceivedRandomLoginBonus();
    // Enters first, so that the number is the server's, then counts what the second prize consists
    // of: coins, jewels or otherwise an item.
    auto held = [this, prize] {
        Enter();
        return prize->add_present_type == PresentType::COIN ? UserDataManager::GetCoin()
               : prize->add_present_type == PresentType::JEWEL_FREE
                   ? UserDataManager::GetTotalJewel()
                   : UserDataManager::GetItemCount(prize->add_present_id_in_type);
    };
    // Measured after the draw, so the first prize is no part of the difference.
    int before = held();
    Ask(Api::RandomLoginBonusAdd, second);
    EXPECT_EQ(held(), before + prize->add_present_count);
    EXPECT_EQ(Try(Api::RandomLoginBonusAdd, second), "400 53. ");
    EXPECT_EQ(Try(Api::RandomLoginBonusReceive, draw), "400 53. ");
    // The next day allows another draw, which gets a log id of its own.
    Pass(DAY);
    Enter();
    draw.givenAt = Now::Time();
    EXPECT_NE(Ask(Api::RandomLoginBonusReceive, draw)->randomLoginBonusLogID, first->randomLoginBonusLogID);
}
