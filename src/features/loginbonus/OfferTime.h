#pragma once

#include "core/CommonUtil.h"

// When a present of the day was shown. If the player takes it only when the next one has come, it still
// counts for the old day, and the next one can be taken, too.
struct OfferTime {
    std::int64_t shownAt = CommonUtil::DeviceTime();

    // The time of receipt to report if the player takes the present now.
    std::int64_t OfTaking() const {
        // In ms: the server accepts times that are less than a day old.
        constexpr std::int64_t LONGEST = 23 * 3600000;
        std::int64_t now = CommonUtil::DeviceTime(), passed = now - shownAt;
        return passed >= 0 && passed < LONGEST ? shownAt : now;
    }
};
