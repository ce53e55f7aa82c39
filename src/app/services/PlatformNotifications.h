#pragma once

#include <string>

#include "engine/base/Service.h"

// One notification, to be shown by the device while the player is away.
struct NotificationData {
    std::string Title, Body;
    std::int64_t FireTime = 0;  // milliseconds, by the device's clock

    std::string GetDataString() const {
        return "title:" + Title + ",Body:" + Body + ",FireTime:" + std::to_string(FireTime);
    }
};

// The device's centre for notifications.
struct PlatformNotifications {
    virtual ~PlatformNotifications() = default;
    virtual void RegisterChannel(const std::string& /*id*/, const std::string& /*name*/,
                                 const std::string& /*description*/) {}
    virtual void Schedule(const std::string& /*channelId*/, const NotificationData&) {}
    virtual void CancelAll() {}  // those that are shown, too
};
