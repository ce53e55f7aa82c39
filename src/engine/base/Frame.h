#pragma once

#include <cstdint>

// Time, as the game sees it.

struct Frame {
    int count = 0;
    float seconds = 0,
          realSeconds = 0;    // since the last frame; game time is clamped after a hitch, and tests drive it
    static Frame& current();  // for the engine, which makes the time pass
    double time = 0, realTime = 0;  // since the start
};
extern const Frame& frame;
std::int64_t deviceTime();  // UTC in ms
