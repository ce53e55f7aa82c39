#pragma once

#include <cstdint>

// Time, as the game sees it: it stands still within a frame.
struct Frame {
    int count = 0;
    float seconds = 0;              // since the last frame; limited after a hitch
    float realSeconds = 0;          // the same without the limit
    double time = 0, realTime = 0;  // sums of the two above since the start

    static Frame& current();  // writable, for the engine only
    void pass(float gameSeconds, float reallyPassed);
};
extern const Frame& frame;

// The time of day: UTC in ms since 1970, as the device's clock has it.
std::int64_t deviceTime();
// Like deviceTime, but unaffected when the player sets the clock. Also advances while the device sleeps.
std::int64_t steadyTime();
// Sets deviceTime and steadyTime to `now`. They then advance with the frames, so that tests and the robot
// can make hours pass in a moment. 0 returns to the device's clock.
void driveDeviceTime(std::int64_t now);
