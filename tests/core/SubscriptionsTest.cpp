#include "PlayerTest.h"
#include "core/records/SecretGardenData.h"
#include "core/records/SubscriptionData.h"
#include "core/tables/SubscriptionCourseHolder.h"
#include "core/tables/SubscriptionFirstTimeBonusHolder.h"

using U = UserDataManager;

constexpr std::int64_t MORNING = 1767769200000;  // 2026-01-07 07:00 UTC, when a game day begins

class SubscriptionsTest : public PlayerTest {
protected:
    void SetUp() override {
        PlayerTest::SetUp();
        Install<SubscriptionCourseHolder>(R"(
            {"id":1,"product_id":"small","all_collectable_count":1,"subscription_point":300},
            {"id":2,"product_id":"large","all_collectable_count":2,"subscription_point":800,
             "added_secret_field_id":3,"first_time_bonus_id":1})");
        Install<SubscriptionFirstTimeBonusHolder>(R"({"id":1,"bonus_deco_id":20})");
    }
    static Ref<Subscription> Subscribe(int courseId, std::int64_t endTime) {
        Ref<Subscription> record =
            GameData::INSTANCE->subscriptionData->subscriptions.add(make<Subscription>());
        record->courseId = courseId;
        record->endTime = endTime;
        return record;
    }
};

TEST_F(SubscriptionsTest, ACourseHoldsUntilItsEnd) {
    EXPECT_FALSE(U::IsEnabledSubscription(1, MORNING));
    Subscribe(1, MORNING);
    Subscribe(2, 0);  // without an end
    Subscribe(7, 0);  // isn't offered any more
    EXPECT_TRUE(U::IsEnabledSubscription(1, MORNING));
    EXPECT_FALSE(U::IsEnabledSubscription(1, MORNING + 1));
    EXPECT_TRUE(U::IsEnabledSubscription(2, MORNING * 2));
    EXPECT_FALSE(U::IsEnabledSubscription(7, MORNING));
}

TEST_F(SubscriptionsTest, TheFlowerBedIsThereWithItsCourse) {
    EXPECT_FALSE(U::IsDisabledSubscriptionSecretField(0, MORNING));  // the first bed needs no course
    EXPECT_TRUE(U::IsDisabledSubscriptionSecretField(3, MORNING));
    Subscribe(2, MORNING);
    for (int courseId : {1, 2, 2}) U::AddSecretFieldDataIfNeeded(courseId);
    EXPECT_FALSE(U::IsDisabledSubscriptionSecretField(3, MORNING));
    EXPECT_TRUE(U::IsDisabledSubscriptionSecretField(3, MORNING + 1));
    ASSERT_EQ(GameData::INSTANCE->secretGardenData->secretGardens.size(), 1);
    EXPECT_EQ(GameData::INSTANCE->secretGardenData->secretGardens[0]->index, 3);
}

TEST_F(SubscriptionsTest, CloversComeOnceADay) {
    Subscribe(1, 0)->lastPointReceivedAt = MORNING - 1;
    Subscribe(2, 0)->lastPointReceivedAt = MORNING;
    EXPECT_EQ(U::ReceiveSubscriptionPoints(U::GetPointReceivableSubscriptions(MORNING), MORNING), 300);
    EXPECT_EQ(U::GetPointReceivableSubscriptions(MORNING).size(), 0);
    EXPECT_EQ(U::GetPointReceivableSubscriptions(MORNING + 86400000).size(), 2);
    EXPECT_EQ(U::GetSubscriptionPoint(), 300);
}

TEST_F(SubscriptionsTest, CollectAllIsCountedByDayAndCourse) {
    Subscribe(1, 0);
    Subscribe(2, 0);
    for (int left = 3; left; --left) {
        EXPECT_EQ(U::GetCanAllCollectableCount(MORNING), left);
        U::CountAllCollectable(*U::FindAllCollectableSubscription(MORNING), MORNING);
    }
    EXPECT_FALSE(U::FindAllCollectableSubscription(MORNING));
    EXPECT_EQ(U::GetCanAllCollectableCount(MORNING + 86400000), 3);
}

// The answer to a purchase may come from before or after the server heard of the latest uses of the course.
TEST_F(SubscriptionsTest, AnOlderAnswerUndoesNoUse) {
    Subscription before{
        .allBeenCollectableCount = 1, .lastAllBeenCollectableAt = 5, .lastPointReceivedAt = 5};
    Subscription after{.allBeenCollectableCount = 2, .lastAllBeenCollectableAt = 9, .lastPointReceivedAt = 8};
    for (Subscription answer : {before, after}) {
        answer.TakeUsesOf(after);
        answer.TakeUsesOf(before);
        EXPECT_EQ(answer.allBeenCollectableCount, 2);
        EXPECT_EQ(answer.lastAllBeenCollectableAt, 9);
        EXPECT_EQ(answer.lastPointReceivedAt, 8);
    }
}

TEST_F(SubscriptionsTest, TheDecoOfTheFirstSubscriptionComesOnce) {
    EXPECT_FALSE(U::FindReceivableFirstBonus(1));  // course 1 has no first bonus
    ASSERT_TRUE(U::FindReceivableFirstBonus(2));
    GameData::INSTANCE->subscriptionData->subscriptionBonusLogs.add(make<SubscriptionBonusLog>())->bonusId =
        1;
    EXPECT_FALSE(U::FindReceivableFirstBonus(2));
    EXPECT_EQ(U::GetReceivedDecoCountAtFirstTimeBonus(20), 1);
}
