#include "app/NotificationManager.h"

#include "app/LocalNotificationWrapper.h"
#include "app/services/MainSceneCalls.h"
#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/services/LocalNotifications.h"
#include "core/services/TutorialState.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/RandomNotificationHolder.h"
#include "engine/base/Fields.h"
#include "engine/scene/Routine.h"

COMPONENT(NotificationManager, Component)

namespace {

using Notice = NotificationManager::NotificationType;

constexpr std::int64_t MINUTE = 60000, SESSION_LENGTH = 120 * MINUTE;

// The player's switch for each kind; the login bonus has none.
bool isEnabled(Notice type) {
    using User = UserDataManager;
    switch (type) {
        case Notice::NORTIFICATION_TEST:
        case Notice::PRESENT_COMPLETE: return User::GetPresentNotificationEnabled();
        case Notice::COMPLETE_PRODUCE: return User::GetCompleteProduceNotificationEnabled();
        case Notice::COMPLETE_COW_PRODUCTION: return User::GetCompleteCowProductionNotificationEnabled();
        case Notice::COMPLETE_CHICKEN_PRODUCTION:
            return User::GetCompleteChickenProductionNotificationEnabled();
        case Notice::ARRIVED_SHIP_TOP:
        case Notice::ARRIVED_SHIP_BOTTOM: return User::GetArrivedShipNotificationEnabled();
        case Notice::SECRETBED_ACTION_RELOAD_1:
        case Notice::SECRETBED_ACTION_RELOAD_2:
        case Notice::SECRETBED_ACTION_RELOAD_3:
            return User::GetSecretFlowerbedReloadActionNotificationEnabled();
        case Notice::SECRETBED_STEP_UP_1:
        case Notice::SECRETBED_STEP_UP_2:
        case Notice::SECRETBED_STEP_UP_3: return User::GetSecretFlowerbedStepUpNotificationEnabled();
        case Notice::LOGIN_BONUS: return true;
        default: logWarning("Notification KeyNotFound. Key:" + std::to_string(int(type))); return false;
    }
}

Notice ofBed(Notice first, int bed) {
    if (bed < 1 || bed > 3) throw Error("there is no secret flower bed " + std::to_string(bed));
    return Notice(int(first) + bed - 1);
}

// What src/core reports when it changes the player's state.
struct NotificationsOfTheState : LocalNotifications {
    void ReservePresentComplete(std::int64_t when) override {
        if (auto manager = NotificationManager::Instance())
            manager->ReserveNotification(Notice::PRESENT_COMPLETE, when);
    }
};

}  // namespace

void NotificationManager::OnCreated() {
    SingletonComponent::OnCreated();
    provided<LocalNotifications> = make<NotificationsOfTheState>();
    LocalNotificationWrapper::InitializeIfNeed();
}

void NotificationManager::ReserveNotification(Notice type, std::int64_t time) {
    ReserveNotification(type, List<std::int64_t>{time});
}

void NotificationManager::ReserveNotification(Notice type, const List<std::int64_t>& times) {
    List<std::int64_t> later;
    for (std::int64_t time : times)
        if (type == Notice::NORTIFICATION_TEST || time - CommonUtil::DeviceTime() >= MINUTE) later.add(time);
    RemoveNotification(type);
    if (later.size()) {
        reserveNortificationDict.set(type, later);
        isHandedOver = false;
    }
}

void NotificationManager::RemoveNotification(NotificationType type) {
    if (reserveNortificationDict.remove(type)) isHandedOver = false;
}

Notice NotificationManager::GetSecretFlowerbedActionReloadNotificationType(int bed) {
    return ofBed(Notice::SECRETBED_ACTION_RELOAD_1, bed);
}
Notice NotificationManager::GetSecretFlowerbedStepUpNotificationType(int bed) {
    return ofBed(Notice::SECRETBED_STEP_UP_1, bed);
}

// ---- what the device knows
void NotificationManager::DropPastTimes() {
    Map<NotificationType, List<std::int64_t>> all = std::exchange(reserveNortificationDict, {});
    for (auto [type, times] : all)
        for (std::int64_t time : times) {
            if (time < CommonUtil::DeviceTime()) continue;
            if (!reserveNortificationDict.has(type)) reserveNortificationDict.set(type, {});
            reserveNortificationDict[type].add(time);
        }
}

void NotificationManager::SetNotification() {
    ClearNotification();
    isHandedOver = true;
    DropPastTimes();
    if (service<TutorialState>().IsTutorial()) return;
    const LocalizeHolder& texts = *LocalizeHolder::INSTANCE;
    // The device shows notifications by its own clock.
    std::int64_t deviceAhead = CommonUtil::LocalTime() - CommonUtil::DeviceTime();
    for (auto [type, times] : reserveNortificationDict) {
        if (!isEnabled(type)) continue;
        for (std::int64_t time : times) {
            int variation = RandomNotificationHolder::INSTANCE->GetRandomVariation(int(type));
            if (!variation) continue;  // there are no words for this kind
            NotificationData data{texts.GetText("local_notification_title_1"),
                                  texts.GetNotificationText(int(type), variation), time + deviceAhead};
            logInfo(data.GetDataString());
            LocalNotificationWrapper::ReserveNotification(data);
        }
    }
}

void NotificationManager::ClearNotification() {
    isHandedOver = false;
    LocalNotificationWrapper::ClearNotification();
}

void NotificationManager::AllClearNotification() {
    reserveNortificationDict = {};
    ClearNotification();
}

// ---- out of sight and back
void NotificationManager::OnChangePauseStateAtMainScene(bool pause) {
    if (pause) {
        if (!isHandedOver) SetNotification();  // a window may first lose its focus, then go out of sight
        pauseDate = CommonUtil::DeviceTime();
    } else {
        ClearNotification();
        if (isPaused) CheckSession();
    }
    isPaused = pause;
}

void NotificationManager::CheckSession() {
    if (service<TutorialState>().IsTutorial()) return;
    if (pauseDate + SESSION_LENGTH < CommonUtil::DeviceTime()) service<MainSceneCalls>().ShowSessionTimeout();
}
