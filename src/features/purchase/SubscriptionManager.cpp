#include "features/purchase/SubscriptionManager.h"

#include "app/SpriteDirectory.h"
#include "core/CommonUtil.h"
#include "core/EventList.h"
#include "core/GameData.h"
#include "core/SaveDataManager.h"
#include "core/UpdatedStatus.h"
#include "core/UserDataManager.h"
#include "core/records/LocalSaveData.h"
#include "core/records/SubscriptionData.h"
#include "core/services/TutorialState.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/SubscriptionCourseHolder.h"
#include "engine/base/Fields.h"
#include "engine/base/Log.h"
#include "engine/system/AtStart.h"
#include "farm/services/Facilities.h"
#include "features/mainscreen/AutoPopup.h"
#include "features/mainscreen/FarmEntry.h"
#include "features/purchase/IAPManager.h"
#include "features/purchase/IapShopModule.h"
#include "net/NetworkManager.h"
#include "net/wire/ProductionApi.h"
#include "net/wire/ShopApi.h"
#include "ui/blocker/InputBlock.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/ReceivedOkPopupContent.h"
#include "ui/popups/UiOkPopup.h"
#include "ui/popups/UiPopupScript.h"
#include "ui/popups/UiYesNoPopup.h"
#include "ui/rewards/MoveIconLayer.h"
#include "ui/rewards/PresentRewards.h"

COMPONENT(SubscriptionManager, Component)

Handle<SubscriptionManager> SubscriptionManager::instance;

// ---- The button over the farm, and popups that open by themselves
namespace {

struct FinishAllOnFarm : FarmEntry {
    static int Uses() { return UserDataManager::GetCanAllCollectableCount(CommonUtil::DeviceTime()); }
    bool IsOn() const override { return SubscriptionManager::instance && Uses() > 0; }
    std::string BadgeText() const override { return Uses() > 1 ? std::to_string(Uses()) : ""; }
    void Open(const Action<>& onClose) override {
        SubscriptionManager::instance->AllBeCollectableItems();
        onClose();
    }
};
const AtStart atStart([] {
    farmEntry(FarmPlace::AllRecovery) = make<FinishAllOnFarm>();
    autoPopup(AutoPopup::SubscriptionExpired) = [] {
        return SubscriptionManager::instance && SubscriptionManager::instance->CheckShouldShowExpiredDialog();
    };
    autoPopup(AutoPopup::SubscriptionPoints) = [] {
        return SubscriptionManager::instance && SubscriptionManager::instance->CheckPointReceiveResult();
    };
});

bool mayInterrupt() {
    return !service<TutorialState>().IsTutorial() &&
           PopupManager::Instance()->CanOpenNonInteractivePopup(true, 0, false);
}
void tell(const std::string& text) { PopupManager::Instance()->CreateOkPopup()->SetBodyText(text); }

// ---- What the store may have renewed
List<Ref<SubscriptionCourse>> expiredInStore(std::int64_t now) {
    List<Ref<SubscriptionCourse>> courses;
    for (const Ref<Subscription>& each : UserDataManager::GetPurchasedSubscriptions())
        if (Ref<SubscriptionCourse> course = each->GetSubscriptionCourse())
            if (each->IsExpiredOnReceipt(now)) courses.add(course);
    return courses;
}
Ref<IapProduct> receiptFor(const SubscriptionCourse& course) {
    auto store = IAPManager::Instance();
    Ref<IapProduct> product = store ? store->GetProductFromProductId(course.product_id) : nullptr;
    return product && product->hasReceipt() ? product : nullptr;
}

struct StoreAnswer {
    bool isOver = false;
};
Ref<StoreAnswer> refreshReceipts() {
    Ref<StoreAnswer> answer = make<StoreAnswer>();
    auto manager = IAPManager::Instance();
    service<PlatformStore>().RefreshAppReceipt(
        {manager, [manager, answer](bool isRefreshed) {
             Action<bool> over{manager, [answer](bool) { answer->isOver = true; }};
             if (!isRefreshed) return over(false);
             manager->RefreshSubscriptionReceipts(over);
         }});
    return answer;
}

}  // namespace

// ---- Renewals, and courses that have ended

static void remember(const List<int>& courses) {
    List<int>& known = GameData::INSTANCE->localSaveData->enabledSubscriptions;
    if (!known.size() && !courses.size()) return;
    known = courses;
    SaveDataManager::SaveLocalData();
}

void SubscriptionManager::OnStarted() {
    instance = this;
    for (int course : GameData::INSTANCE->localSaveData->enabledSubscriptions)
        shouldShowExpiredDialog |= !UserDataManager::IsEnabledSubscription(course, CommonUtil::DeviceTime());
    remember(UserDataManager::GetEnabledSubscriptionCourses(CommonUtil::DeviceTime()));
    start(LookAfterCourses());
}

// A course that has ended meanwhile stays in the list, so that the next start tells of it.
void SubscriptionManager::RememberWhatIsEnabled() {
    List<int> courses = UserDataManager::GetEnabledSubscriptionCourses(CommonUtil::DeviceTime());
    for (int known : GameData::INSTANCE->localSaveData->enabledSubscriptions)
        if (!courses.has(known)) courses.add(known);
    remember(courses);
}

Routine SubscriptionManager::LookAfterCourses() {
    constexpr std::int64_t UPDATE_CHECK_INTERVAL = 120000;  // ms
    for (std::int64_t nextUpdateCheckTime = 0;; co_await seconds(1)) {
        std::int64_t now = CommonUtil::DeviceTime();
        if (!BlockLayer::IsOn() && !stopUpdateCheck && nextUpdateCheckTime <= now) {
            nextUpdateCheckTime = now + UPDATE_CHECK_INTERVAL;
            co_await Renew(expiredInStore(now));
        }
        ReceivePoints(CommonUtil::DeviceTime());
    }
}

// If the store has renewed a course, it has a new receipt for it.
Routine SubscriptionManager::Renew(List<Ref<SubscriptionCourse>> courses) {
    for (const Ref<SubscriptionCourse>& course : courses) {
        Ref<IapProduct> product = receiptFor(*course);
        if (!product) continue;
        ServerReply reply = IapShopModule::SendRenewSubscriptionRequest(product, course->id);
        co_await reply;
        logInfo("Course " + std::to_string(course->id) + (reply.ok() ? " is renewed" : " isn't renewed"));
        if (!reply.ok()) stopUpdateCheck = true;
    }
    if (courses.size()) RememberWhatIsEnabled();
}

Routine SubscriptionManager::CheckForRenewals() {
    InputBlock block(BLOCKLAYER_KEY);
    Ref<StoreAnswer> receipts = refreshReceipts();
    co_await until([receipts] { return receipts->isOver; });
    std::int64_t now = CommonUtil::DeviceTime();
    List<Ref<SubscriptionCourse>> courses = expiredInStore(now);
    co_await Renew(courses);
    bool isRenewed = expiredInStore(now).size() < courses.size();
    if (isRenewed) EventList::Raise(&EventList::OnRefreshShopArea);
    co_await block.ReleaseAndWait();
    tell(LocalizeHolder::INSTANCE->GetText(isRenewed ? "subscription_update_succeeded"
                                                     : "subscription_update_not_found"));
}

bool SubscriptionManager::CheckShouldShowExpiredDialog() {
    if (!shouldShowExpiredDialog || !mayInterrupt()) return false;
    shouldShowExpiredDialog = false;
    auto question = PopupManager::Instance()->CreateYesNoPopup(
        "", LocalizeHolder::INSTANCE->GetText("subscription_expired_2"),
        {this, &SubscriptionManager::RefreshAppReceipt});
    question->SetButtonTextFromKey("common_check", "common_close");
    question->PopupScript()->DisableBlockerClose();
    return true;
}

// ---- A course from another farm

Ref<SubscriptionCourse> SubscriptionManager::FindMigratable() {
    std::int64_t now = CommonUtil::DeviceTime();
    for (const Ref<SubscriptionCourse>& course : SubscriptionCourseHolder::INSTANCE->FindAll())
        if (!UserDataManager::IsEnabledSubscription(course->id, now) && receiptFor(*course) &&
            !IAPManager::Instance()->IsPendingSendingProductId(course->product_id))
            return course;
    return nullptr;
}

Routine SubscriptionManager::MoveCourse() {
    Ref<SubscriptionCourse> course = FindMigratable();
    if (!course) co_return;
    InputBlock block(BLOCKLAYER_KEY);
    ServerReply reply = IapShopModule::SendMigrateSubscriptionRequest(receiptFor(*course), course->id);
    co_await reply;
    co_await block.ReleaseAndWait();
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    if (!reply.ok()) co_return tell(texts.GetText("subscription_migration_failure"));
    tell(texts.GetText("subscription_enabled", texts.GetSubscriptionCourseName(course->id)));
    RememberWhatIsEnabled();
    EventList::Raise(&EventList::OnRefreshShopArea);
}

// ---- Clovers

void SubscriptionManager::ReceivePoints(std::int64_t now) {
    List<Ref<Subscription>> due = UserDataManager::GetPointReceivableSubscriptions(now);
    if (!due.size()) return;
    PointReceiveReq request;
    for (const Ref<Subscription>& each : due) request.courseIds.add(each->courseId);
    int total = UserDataManager::ReceiveSubscriptionPoints(due, now);
    UpdatedStatus status;
    status.UpdatePoint();
    request.updatedStatus = status.ConvertToHash();
    request.receivedAt = now;
    start(ReportPoints(NetworkManager::Instance()->Ask(Api::PointReceive, request), total));
}
Routine SubscriptionManager::ReportPoints(ServerReply reply, int total) {
    co_await reply;
    if (reply.ok()) subscriptionPointReceiveResults.add(total);
}

bool SubscriptionManager::CheckPointReceiveResult() {
    if (!subscriptionPointReceiveResults.size() || !mayInterrupt()) return false;
    int total = subscriptionPointReceiveResults[0];
    subscriptionPointReceiveResults.removeAt(0);
    auto popups = PopupManager::Instance();
    auto content = popups->CreateReceivedOkPopupContent();
    content->Init(LocalizeHolder::INSTANCE->GetText("subscription_add_maile_mes_1"), total,
                  SpriteDirectory::Instance()->GetSingleSprite(SpriteSingleType::POINT));
    auto popup =
        popups->CreateOkPopup({this, [total] {
                                   MoveIconLayer::Instance()->MoveIcon({PresentRewards::CreateMoveIconData(
                                       PresentType::MILE, 0, total, false)});
                               }});
    popup->SetContent(content->object);
    popup->SetButtonText("OK");
    return true;
}

// ---- Finishing all that grows or is made on the farm

void SubscriptionManager::AllBeCollectableItems() { start(FinishFarm()); }
Routine SubscriptionManager::FinishFarm() {
    std::int64_t now = CommonUtil::DeviceTime();
    Ref<Subscription> course = UserDataManager::FindAllCollectableSubscription(now);
    if (!course) co_return;
    InputBlock block(BLOCKLAYER_KEY);
    AllBeCollectableReq request;
    request.courseId = course->courseId;
    request.receivedAt = now;
    ServerReply reply = NetworkManager::Instance()->AllBeCollectableItems(request);
    co_await reply;
    if (!reply.ok()) co_return;
    UserDataManager::CountAllCollectable(*course, now);
    service<Facilities>().LookAgain();
}
