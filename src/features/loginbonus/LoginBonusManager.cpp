#include "features/loginbonus/LoginBonusManager.h"

#include "app/AssetBundleManager.h"
#include "app/NotificationManager.h"
#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/LoginBonusPresent.h"
#include "core/UpdatedStatus.h"
#include "core/records/LoginBonusData.h"
#include "core/services/TutorialState.h"
#include "engine/base/DateTime.h"
#include "engine/system/AtStart.h"
#include "features/loginbonus/UiLoginBonusPopup.h"
#include "features/mainscreen/AutoPopup.h"
#include "net/NetworkManager.h"
#include "net/services/LoginBonuses.h"
#include "net/wire/LoginBonusApi.h"
#include "ui/popups/PopupManager.h"

namespace {

struct Calendars : LoginBonuses {
    void RefreshLoginBonusWith(const List<int>& ids) override {
        LoginBonusManager::RefreshLoginBonusWith(ids);
    }
    void ResetLoginBonusNotification() override { LoginBonusManager::ResetLoginBonusNotification(); }
};
const AtStart atStart([] {
    provided<LoginBonuses> = make<Calendars>();
    autoPopup(AutoPopup::LoginBonus) = [] {
        return LoginBonusManager::ShowLoginBonusPopupIfBonusExists(false);
    };
});

Ref<LoginBonusData>& data() { return GameData::INSTANCE->loginBonusData; }

// A day of a calendar may begin at night: then its notification waits for the morning, in local time.
std::int64_t byDay(std::int64_t time) {
    constexpr int MORNING = 8, EVENING = 22;
    DateTime there = localDate(time);
    if (there.hour >= MORNING && there.hour < EVENING) return time;
    return localMoment({there.year, there.month, there.day + (there.hour >= EVENING), MORNING});
}

// The times of the coming notifications, each only once.
List<std::int64_t> comingPresents() {
    List<std::int64_t> times;
    for (const Ref<LoginBonus>& calendar : data()->loginBonuses) {
        if (calendar->isDateInvisible || !calendar->GetNextItem()) continue;
        std::int64_t next = calendar->CalcNextPeriodSwitchTimeFromLastReceived();
        for (; next < calendar->endTime; next += CommonUtil::DAY)
            if (std::int64_t rings = byDay(next); !times.has(rings)) times.add(rings);
    }
    return times;
}

}  // namespace

bool LoginBonusManager::ShowLoginBonusPopupIfBonusExists(bool invokedFromLoginBonusPopup) {
    if (!AssetBundleManager::AreAllAssetsLoaded()) return false;
    Ref<LoginBonus> calendar = data()->GetUnacquiredLoginBonus(CommonUtil::DeviceTime());
    if (!calendar || !CanShowLoginBonusPopup(invokedFromLoginBonusPopup)) return false;
    PopupManager::Instance()->CreatePopup<UiLoginBonusPopup>(false)->Init(*calendar);
    return true;
}

bool LoginBonusManager::CanShowLoginBonusPopup(bool invokedFromLoginBonusPopup) {
    PopupManager& popups = *PopupManager::Instance();
    // One popup may be open: the news after a login, or the one that has just shown a present.
    return popups.CanOpenNonInteractivePopup(invokedFromLoginBonusPopup, 1, false) &&
           !service<TutorialState>().IsTutorial() && !popups.GetPopup<UiLoginBonusPopup>();
}

Reply<ReceiveLoginBonusRes> LoginBonusManager::ReceiveLoginBonus(const Ref<LoginBonus>& calendar,
                                                                 std::int64_t at) {
    Ref<UpdatedStatus> status = UpdatedStatus::Create();
    LoginBonusPresent::Add(*calendar->GetNextItem(), *status);
    ReceiveLoginBonusReq request;
    request.id = calendar->id;
    request.count = calendar->receivedCount + 1;
    request.receivedAt = at;
    request.updatedStatus = status->ConvertToHash();
    auto reply = NetworkManager::Instance()->Ask(Api::ReceiveLoginBonus, request);
    ProceedLocalLoginBonusData(calendar->id, request.count, at);
    // Gets the next calendar, also for its notifications.
    if (calendar->IsOver()) RefreshLoginBonusWith({calendar->id});
    return reply;
}

void LoginBonusManager::ProceedLocalLoginBonusData(int id, int receivedCount, std::int64_t lastReceivedAt) {
    Ref<LoginBonus> calendar = data()->FindById(id);
    if (!calendar || calendar->receivedCount > receivedCount) return;
    calendar->receivedCount = receivedCount;
    calendar->lastReceivedAt = lastReceivedAt;
}

void LoginBonusManager::RefreshLoginBonusWith(const List<int>& ids) {
    LoginBonusShowReq request;
    request.ids = ids;
    NetworkManager::Instance()->Ask(Api::LoginBonusShow, request, [](auto& answer) {
        if (!answer.loginBonusData) return;
        data() = answer.loginBonusData;
        ResetLoginBonusNotification();
    });
}

void LoginBonusManager::ResetLoginBonusNotification() {
    auto notifications = NotificationManager::Instance();
    constexpr auto KIND = NotificationManager::NotificationType::LOGIN_BONUS;
    if (data()->loginBonuses)
        notifications->ReserveNotification(KIND, comingPresents());
    else
        notifications->RemoveNotification(KIND);
}
