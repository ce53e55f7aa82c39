#pragma once

#include "engine/base/Func.h"

// A stopwatch for whoever looks for slow code. Everybody shares the one, so measurements must not overlap.
//
//   logInfo(std::to_string(ProcessTimer::MeasureAction([] { Shuffle(); }, 100, true)) + " s");
struct ProcessTimer {
    static void Start();
    static float Stop();  // answers the milliseconds so far
    static void Reset();
    static void Restart();
    static bool IsRunning();

    static double Total();  // seconds
    static float TotalMilliseconds() { return float(Total() * 1000); }
    static float TotalSeconds() { return float(Total()); }
    static float TotalMinutes() { return float(Total() / 60); }
    static float TotalHours() { return float(Total() / 3600); }
    static float TotalDays() { return float(Total() / 86400); }
    // The same taken apart, as a clock shows it.
    static int Milliseconds() { return int(std::int64_t(Total() * 1000) % 1000); }
    static int Seconds() { return int(std::int64_t(Total()) % 60); }
    static int Minutes() { return int(std::int64_t(Total() / 60) % 60); }
    static int Hours() { return int(std::int64_t(Total() / 3600) % 24); }
    static int Days() { return int(Total() / 86400); }

    // The seconds that so many calls take, or one of them on average.
    static float MeasureAction(const Func<void()>& action, int loopCount, bool isAverage);
};
