#include "core/records/SubscriptionData.h"

#include <algorithm>

#include "core/tables/SubscriptionCourseHolder.h"
#include "engine/base/Fields.h"

FIELDS(Subscription, userId, courseId, allBeenCollectableCount, lastAllBeenCollectableAt, isPointReceived,
       lastPointReceivedAt, isGracePeriod, expiredAt, endTime)
FIELDS(SubscriptionBonusLog, bonusId, userId)
FIELDS(SubscriptionData, subscriptions, subscriptionBonusLogs)

static std::int64_t gameDay(std::int64_t time) {
    return (time + Subscription::OFFSET_MILLI_SECONDS_TO_CHECK_RELOAD) / Subscription::MILLI_SECONDS_PER_DAY;
}
bool Subscription::IsReadyToReceiveNextPoint(std::int64_t now) const {
    return gameDay(lastPointReceivedAt) < gameDay(now);
}
bool Subscription::HasReloadedCollectableCount(std::int64_t now) const {
    return gameDay(lastAllBeenCollectableAt) < gameDay(now);
}
void Subscription::TakeUsesOf(const Subscription& other) {
    lastPointReceivedAt = std::max(lastPointReceivedAt, other.lastPointReceivedAt);
    if (other.lastAllBeenCollectableAt <= lastAllBeenCollectableAt) return;
    lastAllBeenCollectableAt = other.lastAllBeenCollectableAt;
    allBeenCollectableCount = other.allBeenCollectableCount;
}
Ref<SubscriptionCourse> Subscription::GetSubscriptionCourse() const {
    return SubscriptionCourseHolder::INSTANCE->FindById(courseId);
}
