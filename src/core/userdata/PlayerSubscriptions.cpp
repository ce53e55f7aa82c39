#include "core/userdata/PlayerSubscriptions.h"

#include "core/GameData.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/SubscriptionData.h"
#include "core/tables/SubscriptionCourseHolder.h"
#include "core/tables/SubscriptionFirstTimeBonusHolder.h"

static SubscriptionData& data() { return *GameData::INSTANCE->subscriptionData; }

// ---- Which courses there are

List<Ref<Subscription>> PlayerSubscriptions::GetPurchasedSubscriptions() {
    return data().subscriptions ? data().subscriptions : List<Ref<Subscription>>();
}
Ref<Subscription> PlayerSubscriptions::GetPurchasedSubscription(int courseId) {
    return GetPurchasedSubscriptions().find(
        [courseId](const Ref<Subscription>& each) { return each->courseId == courseId; });
}
static bool isEnabled(const Subscription& subscription, std::int64_t now) {
    return subscription.GetSubscriptionCourse() && !subscription.IsExpired(now);
}
bool PlayerSubscriptions::IsEnabledSubscription(int courseId, std::int64_t now) {
    Ref<Subscription> subscription = GetPurchasedSubscription(courseId);
    return subscription && isEnabled(*subscription, now);
}
List<int> PlayerSubscriptions::GetEnabledSubscriptionCourses(std::int64_t now) {
    List<int> courses;
    for (const Ref<SubscriptionCourse>& course : SubscriptionCourseHolder::INSTANCE->rows)
        if (IsEnabledSubscription(course->id, now)) courses.add(course->id);
    return courses;
}

// ---- The flower bed

bool PlayerSubscriptions::IsDisabledSubscriptionSecretField(int bedIndex, std::int64_t now) {
    bool isOfCourse = false;
    for (const Ref<SubscriptionCourse>& course : SubscriptionCourseHolder::INSTANCE->rows) {
        if (bedIndex <= 0 || course->added_secret_field_id != bedIndex) continue;
        if (IsEnabledSubscription(course->id, now)) return false;
        isOfCourse = true;
    }
    return isOfCourse;
}
void PlayerSubscriptions::AddSecretFieldDataIfNeeded(int courseId) {
    Ref<SubscriptionCourse> course = SubscriptionCourseHolder::INSTANCE->FindById(courseId);
    if (course && course->added_secret_field_id > 0)
        UserDataManager::AddInitedSecretFieldDataIfNotExists(course->added_secret_field_id);
}

// ---- Clovers

List<Ref<Subscription>> PlayerSubscriptions::GetPointReceivableSubscriptions(std::int64_t now) {
    List<Ref<Subscription>> due;
    for (const Ref<Subscription>& each : GetPurchasedSubscriptions())
        if (isEnabled(*each, now) && each->IsReadyToReceiveNextPoint(now)) due.add(each);
    return due;
}
int PlayerSubscriptions::ReceiveSubscriptionPoints(const List<Ref<Subscription>>& from, std::int64_t now) {
    int total = 0;
    for (const Ref<Subscription>& each : from) {
        total += each->GetSubscriptionCourse()->subscription_point;
        each->lastPointReceivedAt = now;
    }
    UserDataManager::AddSubscriptionPoints(total);
    return total;
}

// ---- Collect-all

static int usesLeft(const Subscription& subscription, std::int64_t now) {
    if (!isEnabled(subscription, now)) return 0;
    int perDay = subscription.GetSubscriptionCourse()->all_collectable_count;
    return subscription.HasReloadedCollectableCount(now) ? perDay
                                                         : perDay - subscription.allBeenCollectableCount;
}
int PlayerSubscriptions::GetCanAllCollectableCount(std::int64_t now) {
    int sum = 0;
    for (const Ref<Subscription>& each : GetPurchasedSubscriptions()) sum += usesLeft(*each, now);
    return sum;
}
Ref<Subscription> PlayerSubscriptions::FindAllCollectableSubscription(std::int64_t now) {
    return GetPurchasedSubscriptions().find(
        [now](const Ref<Subscription>& each) { return usesLeft(*each, now) > 0; });
}
void PlayerSubscriptions::CountAllCollectable(Subscription& use, std::int64_t now) {
    if (use.HasReloadedCollectableCount(now)) use.allBeenCollectableCount = 0;
    ++use.allBeenCollectableCount;
    use.lastAllBeenCollectableAt = now;
}

// ---- The deco for buying a course for the first time

static Ref<SubscriptionFirstTimeBonus> bonusOf(const SubscriptionCourse& course) {
    return SubscriptionFirstTimeBonusHolder::INSTANCE->FindById(course.first_time_bonus_id);
}
static bool isReceived(const SubscriptionFirstTimeBonus& bonus) {
    const List<Ref<SubscriptionBonusLog>>& logs = data().subscriptionBonusLogs;
    return logs &&
           logs.find([&bonus](const Ref<SubscriptionBonusLog>& log) { return log->bonusId == bonus.id; });
}
Ref<SubscriptionFirstTimeBonus> PlayerSubscriptions::FindReceivableFirstBonus(int courseId) {
    Ref<SubscriptionCourse> course = SubscriptionCourseHolder::INSTANCE->FindById(courseId);
    Ref<SubscriptionFirstTimeBonus> bonus = course ? bonusOf(*course) : nullptr;
    return bonus && !isReceived(*bonus) ? bonus : nullptr;
}
Ref<UpdatedStatus> PlayerSubscriptions::ApplySubscriptionFirstBonusIfNeeded(int courseId) {
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    if (Ref<SubscriptionFirstTimeBonus> bonus = FindReceivableFirstBonus(courseId)) {
        UserDataManager::AddDeco(bonus->bonus_deco_id, 1);
        status->UpdateDeco(bonus->bonus_deco_id);
    }
    return status;
}
int PlayerSubscriptions::GetReceivedDecoCountAtFirstTimeBonus(int decoId) {
    int copies = 0;
    for (const Ref<SubscriptionCourse>& course : SubscriptionCourseHolder::INSTANCE->rows)
        if (Ref<SubscriptionFirstTimeBonus> bonus = bonusOf(*course))
            copies += bonus->bonus_deco_id == decoId && isReceived(*bonus);
    return copies;
}
