#pragma once

#include "engine/base/List.h"

struct SubscriptionCourse;

// A course that the player ever subscribed to. Its game days begin at 07:00 UTC.
struct Subscription {
    static constexpr std::int64_t OFFSET_MILLI_SECONDS_TO_CHECK_RELOAD = -25200000;
    static constexpr std::int64_t MILLI_SECONDS_PER_DAY = 86400000;

    int userId = 0;
    int courseId = 0;
    int allBeenCollectableCount = 0;  // uses of collect-all on the day of the last one
    std::int64_t lastAllBeenCollectableAt = 0;
    bool isPointReceived = false;  // nothing reads it
    std::int64_t lastPointReceivedAt = 0;
    bool isGracePeriod = false;  // it runs on, though the store hasn't been paid yet
    std::int64_t expiredAt = 0;  // when it ends, as the store says
    std::int64_t endTime = 0;    // when its benefits end; 0 or less: never

    bool IsExpired(std::int64_t now) const { return endTime > 0 && endTime < now; }
    bool IsExpiredOnReceipt(std::int64_t now) const { return expiredAt > 0 && expiredAt < now; }
    bool IsReadyToReceiveNextPoint(std::int64_t now) const;
    bool HasReloadedCollectableCount(std::int64_t now) const;
    Ref<SubscriptionCourse> GetSubscriptionCourse() const;
    void TakeUsesOf(const Subscription& other);  // takes over the other's last uses if they are later
};

struct SubscriptionBonusLog {
    int bonusId = 0;
    int userId = 0;
};

struct SubscriptionData {
    List<Ref<Subscription>> subscriptions;
    List<Ref<SubscriptionBonusLog>> subscriptionBonusLogs;
};
