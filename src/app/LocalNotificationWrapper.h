#pragma once

#include "app/services/PlatformNotifications.h"

// Hands notifications to the device, all on the game's one channel.
struct LocalNotificationWrapper {
    static constexpr const char* ChannelId = "farm_news";

    static void InitializeIfNeed();  // the channel keeps the language that it was registered in
    static void ReserveNotification(const NotificationData& data);
    static void ClearNotification();

private:
    static bool isInitialized;
    // No notification is reserved; false at first, since an earlier run of the game may have left some.
    static bool isClear;
};
