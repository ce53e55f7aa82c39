#pragma once

#include "engine/scene/Routine.h"
#include "net/ServerReply.h"

struct IapProduct;
struct SubscriptionCourse;

// Looks after the player's courses while the farm is there: their clovers every day, the store's renewals,
// and the word when one is over. What courses there are and what they bring, UserDataManager knows.
class SubscriptionManager : public Component {
public:
    static constexpr const char* BLOCKLAYER_KEY = "subscriptionManager";
    static Handle<SubscriptionManager> instance;  // none outside the main scene

    // The store has a receipt for a course that this farm doesn't have; null otherwise.
    static Ref<SubscriptionCourse> FindMigratable();
    // Both tell the player how it went.
    void Migrate() { start(MoveCourse()); }                  // moves that course to this farm
    void RefreshAppReceipt() { start(CheckForRenewals()); }  // asks the store whether it has renewed any
    static void RememberWhatIsEnabled();                     // to notice when a course is over

    void AllBeCollectableItems();  // everything on the farm is finished at once
    bool CheckShouldShowExpiredDialog();
    bool CheckPointReceiveResult();  // clovers have come

    void OnStarted() override;

private:
    Routine LookAfterCourses();
    void ReceivePoints(std::int64_t now);
    Routine ReportPoints(ServerReply reply, int total);
    Routine Renew(List<Ref<SubscriptionCourse>> courses);
    Routine CheckForRenewals();
    Routine MoveCourse();
    Routine FinishFarm();

    bool stopUpdateCheck = false;  // the store has said no; the player may still ask
    bool shouldShowExpiredDialog = false;
    List<int> subscriptionPointReceiveResults;
};
