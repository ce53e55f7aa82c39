#include "ServerTest.h"
#include "core/records/BonusData.h"
#include "core/records/CoreEntity.h"
#include "core/records/PicnicEntity.h"
#include "core/records/SocialEntity.h"
#include "net/wire/EventApi.h"
#include "net/wire/SocialApi.h"

// Picnics from Monday to Friday, and orders that pay more at the weekend.
class EventTest : public ServerTest {
protected:
    static constexpr int DAY = 24 * 3600;

    EventTest() {
        Enter();
        KillServer();
        SetState("coreData", "playerJewelFree", "20000");  // to buy missing goods
        StartServer();
        Enter();
    }
    void PassUntil(std::int64_t time) {
        Pass(int(time - Now::Time()) / 1000 + 1);
        Enter();
    }
};

TEST_F(EventTest, ServingEverybodyAtThePicnicEarnsPointsAndRewards) {
    if (!GameData::INSTANCE->picnicData->picnic) PassUntil(GameData::INSTANCE->bonusData->endTime);
    ASSERT_TRUE(GameData::INSTANCE->picnicData->picnic);
    int guests = UserDataManager::GetPicnicOrderCount(), coins = UserDataManager::GetCoin();
    EXPECT_GE(guests, 3);
    List<Ref<PicnicReward>> rewards = UserDataManager::GetPicnicRewards();
    for (int i = 1; i < rewards.size(); ++i) EXPECT_GT(rewards[i]->point, rewards[i - 1]->point);
    PicnicEventReloadItemReq other;
    other.charaId = 1;
    EXPECT_GT(Ask(Api::PicnicEventReloadItem, other)->picnicOrder->itemId, 0);
    for (int round = 0; round < 2; ++round) {
        List<Ref<PicnicOrder>> orders = Ask(Api::GetPicnicEvent, {})->picnicData->picnic->orders;
        for (const Ref<PicnicOrder>& order : orders) {
            PicnicEventDeliverReq deliver;
            deliver.charaId = order->charaId;
            EXPECT_EQ(Try(Api::PicnicEventDeliver, deliver), "ok. ");
        }
    }
    Enter();
    EXPECT_EQ(UserDataManager::GetPicnicTotalPoint(), 2 * UserDataManager::GetNextPicnicPoint());
    EXPECT_EQ(GameData::INSTANCE->picnicData->picnic->status->rewardReceiveCount, 1);
    EXPECT_GE(UserDataManager::GetCoin(), coins + 500);

    // Late deliveries are taken for another six minutes.
    PassUntil(UserDataManager::GetPicnicEndTime() + 370000);
    EXPECT_FALSE(GameData::INSTANCE->picnicData->picnic);
    EXPECT_TRUE(UserDataManager::IsOrderBonusHolding(Now::Time())) << "weekends have an order bonus";
}

// A late delivery may be sent only after the call that fetches the next picnic.
TEST_F(EventTest, ALateDeliveryNeverCountsForTheNextPicnic) {
    if (!GameData::INSTANCE->picnicData->picnic) PassUntil(GameData::INSTANCE->bonusData->endTime);
    PicnicEventDeliverReq deliver;
    deliver.charaId = 1;
    Pass(int(UserDataManager::GetPicnicEndTime() + 350000 - Now::Time()) / 1000);
    EXPECT_EQ(Try(Api::PicnicEventDeliver, deliver), "ok. ") << "deliveries may arrive a few minutes late";
    PassUntil(GameData::INSTANCE->bonusData->endTime);
    ASSERT_TRUE(GameData::INSTANCE->picnicData->picnic);
    EXPECT_EQ(Try(Api::PicnicEventDeliver, deliver), "400 53. ");
    EXPECT_FALSE(UserDataManager::GetPicnicOrders().find([](auto& order) { return order->isDelivered; }));
}

// The points of a round are fixed when its first guest is served. So game and server count the same, even if
// the player follows somebody during the round.
TEST_F(EventTest, ANewFriendAddsToPicnicsFromTheNextRoundOn) {
    if (!GameData::INSTANCE->picnicData->picnic) PassUntil(GameData::INSTANCE->bonusData->endTime);
    int before = UserDataManager::GetNextPicnicPoint();
    FollowUserReq follow;
    follow.followUserId = Ask(Api::GetRecommendUserList, {})->farmDataList[0]->coreData->userId;
    List<Ref<PicnicOrder>> orders = UserDataManager::GetPicnicOrders();
    for (int i = 0; i < orders.size(); ++i) {
        PicnicEventDeliverReq deliver;
        deliver.charaId = orders[i]->charaId;
        EXPECT_EQ(Try(Api::PicnicEventDeliver, deliver), "ok. ");
        if (i) continue;
        Ask(Api::FollowUser, follow);
        Enter();
        EXPECT_EQ(UserDataManager::GetNextPicnicPoint(), before);
    }
    Ref<Picnic> picnic = Ask(Api::GetPicnicEvent, {})->picnicData->picnic;
    EXPECT_EQ(picnic->status->point, before);
    EXPECT_GT(picnic->additionalPoint, GameData::INSTANCE->picnicData->picnic->additionalPoint);
}
