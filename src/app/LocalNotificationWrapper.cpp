#include "app/LocalNotificationWrapper.h"

#include <utility>

#include "core/CommonUtil.h"
#include "core/tables/LocalizeHolder.h"
#include "engine/base/Log.h"

bool LocalNotificationWrapper::isInitialized = false;
bool LocalNotificationWrapper::isClear = false;

void LocalNotificationWrapper::InitializeIfNeed() {
    if (isInitialized) return;
    isInitialized = true;
    service<PlatformNotifications>().RegisterChannel(
        ChannelId, LocalizeHolder::INSTANCE->GetText("local_notification_channelname_1"),
        LocalizeHolder::INSTANCE->GetText("local_notification_channeldesc_1"));
}

void LocalNotificationWrapper::ReserveNotification(const NotificationData& data) {
    constexpr int SECOND = 1000;
    InitializeIfNeed();
    if (data.FireTime - CommonUtil::LocalTime() < SECOND) return;
    service<PlatformNotifications>().Schedule(ChannelId, data);
    isClear = false;
}

void LocalNotificationWrapper::ClearNotification() {
    if (std::exchange(isClear, true)) return;
    logInfo("ローカル通知クリア");  // "local notifications removed"
    service<PlatformNotifications>().CancelAll();
}
