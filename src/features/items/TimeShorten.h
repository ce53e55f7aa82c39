#pragma once

#include <cstdint>

#include "core/records/RewardVideosEntity.h"
#include "engine/base/Action.h"

// Ends a wait at once for jewels. Whoever owns the wait describes it, and ends it itself when it is told that
// the player has paid; there it also makes its request.
struct TimeShorten {
    struct ShortenData {
        std::int64_t unlockTime = 0;  // when the wait ends
        bool unlockTimeNotSet = false;
        int numSecondsToUnlock = 0;  // then: it hasn't begun, and will take so long
        // With the jewels that are left, the time for which the price was worked out, and the price. The
        // request names that time, since the server works out the same.
        Action<int, std::int64_t, int> SetUnlocked;
        Action<> PostUnlock;                   // after it
        Func<bool()> CheckCanDoUnlock;         // asked first; false: nothing happens
        Func<int(int)> specialCostCalculator;  // what is really charged for the usual price

        int CalcUnlockCost(std::int64_t deviceTime) const;  // in jewels, never below 0
    };
    // What a dialog for it offers.
    struct InitData {
        bool canWatchAd = false;  // a video in place of jewels
        RewardVideoType videoType = RewardVideoType::INVALID;
        Action<bool> OnRewardVideoFinish;  // whether the player has earned it
        ShortenData shortenData;
    };

    // False if the player has too few jewels, and is offered more, or mustn't do it.
    static bool SubmitShortenAction(const ShortenData& data);
};
