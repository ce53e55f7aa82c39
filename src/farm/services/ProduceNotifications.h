#pragma once

#include <cstdint>

#include "engine/base/Service.h"

// What the device tells the player while the game is closed.
struct ProduceNotifications {
    virtual ~ProduceNotifications() = default;
    virtual void ReserveCompleteProduce(std::int64_t /*when*/) {}  // in place of an earlier one
};
