#pragma once

#include <cstdint>

#include "engine/base/List.h"

struct Subscription;
struct SubscriptionFirstTimeBonus;
struct UpdatedStatus;

// The courses that the player has subscribed to, and what they bring: clovers every game day, uses of
// collect-all, which finishes what the farm is making, a flower bed, and a deco the first time. See
// UserDataManager.
class PlayerSubscriptions {
public:
    static List<Ref<Subscription>> GetPurchasedSubscriptions();         // also those that are over
    static Ref<Subscription> GetPurchasedSubscription(int courseId);    // null if there never was one
    static bool IsEnabledSubscription(int courseId, std::int64_t now);  // the player has its benefits
    static List<int> GetEnabledSubscriptionCourses(std::int64_t now);
    // Whether the flower bed belongs to courses, none of which the player has now.
    static bool IsDisabledSubscriptionSecretField(int bedIndex, std::int64_t now);
    static void AddSecretFieldDataIfNeeded(int courseId);

    static List<Ref<Subscription>> GetPointReceivableSubscriptions(std::int64_t now);
    // Gives the day's clovers of these courses, and returns how many.
    static int ReceiveSubscriptionPoints(const List<Ref<Subscription>>& from, std::int64_t now);

    static int GetCanAllCollectableCount(std::int64_t now);  // today's uses left, of all courses
    static Ref<Subscription> FindAllCollectableSubscription(std::int64_t now);  // with uses left today
    static void CountAllCollectable(Subscription& use, std::int64_t now);

    static Ref<SubscriptionFirstTimeBonus> FindReceivableFirstBonus(int courseId);  // null without one
    // Gives the deco of a first subscription. Only the server records that it was given.
    static Ref<UpdatedStatus> ApplySubscriptionFirstBonusIfNeeded(int courseId);
    static int GetReceivedDecoCountAtFirstTimeBonus(int decoId);
};
