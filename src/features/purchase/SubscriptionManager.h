#pragma once

#include "engine/scene/Routine.h"
#include "net/ServerReply.h"

struct IapProduct;
struct SubscriptionCourse;

// Looks after the player's courses (subscriptions) while the main scene exists: gives their daily clovers,
// tells the server of renewals by the store, and the player when a course has ended. UserDataManager knows
// the courses and what they bring.
class SubscriptionManager : public Component {
public:
    static constexpr const char* BLOCKLAYER_KEY = "subscriptionManager";
    static Handle<SubscriptionManager> instance;  // none outside the main scene

    // A course for which the store has a receipt, but which doesn't run on this farm: it was bought on
    // another farm, or has ended here. Null: there is none.
    static Ref<SubscriptionCourse> FindMigratable();
    // Migrate and RefreshAppReceipt tell the player the result.
    void Migrate() { start(MoveCourse()); }                  // moves that course to this farm
    void RefreshAppReceipt() { start(CheckForRenewals()); }  // asks the store whether it has renewed any
    // Saves the enabled courses, to notice when one has ended.
    static void RememberWhatIsEnabled();

    void AllBeCollectableItems();         // finishes everything that grows or is made on the farm
    bool CheckShouldShowExpiredDialog();  // shows it if it is due, and returns whether it did
    bool CheckPointReceiveResult();  // tells of clovers that have come; false: nothing to tell, or not now

    void OnStarted() override;

private:
    Routine LookAfterCourses();
    void ReceivePoints(std::int64_t now);
    Routine ReportPoints(ServerReply reply, int total);
    Routine Renew(List<Ref<SubscriptionCourse>> courses);
    Routine CheckForRenewals();
    Routine MoveCourse();
    Routine FinishFarm();

    bool stopUpdateCheck = false;  // a renewal has failed: only the player can ask again
    bool shouldShowExpiredDialog = false;
    List<int> subscriptionPointReceiveResults;
};
