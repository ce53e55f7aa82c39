#pragma once

#include "engine/base/Service.h"

// Notifications that the device shows by itself.
struct LocalNotifications {
    virtual ~LocalNotifications() = default;
    virtual void ReservePresentComplete(std::int64_t /*when*/) {}  // in place of an earlier one
};
