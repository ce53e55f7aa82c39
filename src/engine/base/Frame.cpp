#include "engine/base/Frame.h"

#include <chrono>
#include <cmath>
#include <ctime>

static Frame now;
const Frame& frame = now;
Frame& Frame::current() { return now; }

void Frame::pass(float gameSeconds, float reallyPassed) {
    ++count;
    seconds = gameSeconds;
    realSeconds = reallyPassed;
    time += double(gameSeconds);
    realTime += double(reallyPassed);
}

static std::int64_t driven = 0;
static double drivenSince = 0;

std::int64_t deviceTime() {
    if (driven) return driven + std::llround((now.realTime - drivenSince) * 1000);
    using namespace std::chrono;
    return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

static std::int64_t sinceBoot() {
#ifdef CLOCK_BOOTTIME
    constexpr clockid_t CLOCK = CLOCK_BOOTTIME;
#else
    constexpr clockid_t CLOCK = CLOCK_MONOTONIC;
#endif
    timespec time{};
    clock_gettime(CLOCK, &time);
    return time.tv_sec * std::int64_t(1000) + time.tv_nsec / 1000000;
}
std::int64_t steadyTime() {
    if (driven) return deviceTime();
    static const std::int64_t boot = deviceTime() - sinceBoot();
    return boot + sinceBoot();
}

void driveDeviceTime(std::int64_t to) {
    driven = to;
    drivenSince = now.realTime;
}
