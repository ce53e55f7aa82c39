#include "features/debug/ProcessTimer.h"

#include <chrono>
#include <utility>

using Clock = std::chrono::steady_clock;
static Clock::duration before{};  // measured before the last Start()
static Clock::time_point started;
static bool running = false;

void ProcessTimer::Start() {
    if (!std::exchange(running, true)) started = Clock::now();
}
float ProcessTimer::Stop() {
    if (std::exchange(running, false)) before += Clock::now() - started;
    return TotalMilliseconds();
}
void ProcessTimer::Reset() {
    running = false;
    before = {};
}
void ProcessTimer::Restart() {
    Reset();
    Start();
}
bool ProcessTimer::IsRunning() { return running; }
double ProcessTimer::Total() {
    return std::chrono::duration<double>(before + (running ? Clock::now() - started : Clock::duration()))
        .count();
}

float ProcessTimer::MeasureAction(const Func<void()>& action, int loopCount, bool isAverage) {
    if (!action || loopCount <= 0) return 0;
    float sum = 0;
    for (int i = 0; i < loopCount; ++i) {
        Restart();
        action();
        Stop();
        sum += TotalSeconds();
    }
    return isAverage ? sum / float(loopCount) : sum;
}
