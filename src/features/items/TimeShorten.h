#pragma once

#include <cstdint>

#include "core/records/RewardVideosEntity.h"
#include "engine/base/Action.h"

// Ends a wait at once for jewels. The owner of the wait describes it in ShortenData, and ends it in
// `SetUnlocked`, where it also tells the server.
struct TimeShorten {
    struct ShortenData {
        std::int64_t unlockTime = 0;  // when the wait ends
        bool unlockTimeNotSet = false;
        int numSecondsToUnlock = 0;  // length of a wait that hasn't begun, if `unlockTimeNotSet`
        // Called once the player has paid, with the jewels that are left, the time for which the price was
        // calculated, and the price. The request must name that time, so that the server calculates the same
        // price.
        Action<int, std::int64_t, int> SetUnlocked;
        Action<> PostUnlock;                   // called after SetUnlocked
        Func<bool()> CheckCanDoUnlock;         // asked first; false: nothing happens
        Func<int(int)> specialCostCalculator;  // gets the usual price, returns what is charged

        int CalcUnlockCost(std::int64_t deviceTime) const;  // in jewels, never below 0
    };
    // What a TimeShortenDialog or TimeShortenButton offers.
    struct InitData {
        bool canWatchAd = false;  // a video in place of jewels
        RewardVideoType videoType = RewardVideoType::INVALID;
        Action<bool> OnRewardVideoFinish;  // gets whether the player has earned the reward
        ShortenData shortenData;
    };

    // Takes the jewels and ends the wait. False if CheckCanDoUnlock forbids it, or if the player has too few
    // jewels, and is offered more.
    static bool SubmitShortenAction(const ShortenData& data);
};
