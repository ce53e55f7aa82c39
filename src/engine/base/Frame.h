#pragma once

#include <cstdint>

// Time, as the game sees it: it stands still within a frame.
struct Frame {
    int count = 0;
    float seconds = 0;              // since the last frame; after a hitch less than really passed
    float realSeconds = 0;          // that many really passed
    double time = 0, realTime = 0;  // since the start

    static Frame& current();  // for the engine, which makes the time pass
    void pass(float gameSeconds, float reallyPassed);
};
extern const Frame& frame;

// The time of day: UTC in ms since 1970, as the device's clock has it.
std::int64_t deviceTime();
// The same, unless somebody sets that clock meanwhile: this one just goes on, also while the device sleeps.
std::int64_t steadyTime();
// From now on it is `now` and goes on with the frames, so that tests and the robot can make hours pass in a
// moment. 0 follows the device's clock again.
void driveDeviceTime(std::int64_t now);
