#include "engine/base/Frame.h"

#include <chrono>
#include <cmath>

static Frame now;
const Frame& frame = now;
Frame& Frame::current() { return now; }

void Frame::pass(float gameSeconds, float reallyPassed) {
    ++count;
    seconds = gameSeconds, realSeconds = reallyPassed;
    time += double(gameSeconds), realTime += double(reallyPassed);
}

static std::int64_t driven = 0;
static double drivenSince = 0;

std::int64_t deviceTime() {
    if (driven) return driven + std::llround((now.realTime - drivenSince) * 1000);
    using namespace std::chrono;
    return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}
void driveDeviceTime(std::int64_t to) {
    driven = to;
    drivenSince = now.realTime;
}
