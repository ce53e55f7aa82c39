#pragma once

#include "engine/base/Func.h"

// A stopwatch for finding slow code. There is only one, so measurements must not overlap.
//
//   logInfo(std::to_string(ProcessTimer::MeasureAction([] { Shuffle(); }, 100, true)) + " s");
struct ProcessTimer {
    static void Start();
    static float Stop();  // returns TotalMilliseconds()
    static void Reset();
    static void Restart();
    static bool IsRunning();

    static double Total();  // seconds
    static float TotalMilliseconds() { return float(Total() * 1000); }
    static float TotalSeconds() { return float(Total()); }
    static float TotalMinutes() { return float(Total() / 60); }
    static float TotalHours() { return float(Total() / 3600); }
    static float TotalDays() { return float(Total() / 86400); }
    // Total() split into units as on a clock: after 61 seconds, Minutes() is 1 and Seconds() is 1.
    static int Milliseconds() { return int(std::int64_t(Total() * 1000) % 1000); }
    static int Seconds() { return int(std::int64_t(Total()) % 60); }
    static int Minutes() { return int(std::int64_t(Total() / 60) % 60); }
    static int Hours() { return int(std::int64_t(Total() / 3600) % 24); }
    static int Days() { return int(Total() / 86400); }

    // Calls `action` `loopCount` times. Returns the seconds of all calls, or of one on average.
    static float MeasureAction(const Func<void()>& action, int loopCount, bool isAverage);
};
