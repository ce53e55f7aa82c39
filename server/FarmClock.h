#pragma once

#include "Database.h"
#include "engine/base/Frame.h"

// The farms' time. It is the machine's, but never runs back: what grows or cooks would take that much longer,
// and festivals would begin anew. When somebody corrects a clock that was ahead, it goes on from where it
// was, until the machine's has come that far, too.
class FarmClock {
public:
    explicit FarmClock(Database& in);
    void advance(std::int64_t steady = steadyTime());  // for the request that comes now

private:
    Database& database;
    std::int64_t latest = 0, kept = 0;
    std::int64_t seen = 0;   // the latest, by the steady time
    std::int64_t ahead = 0;  // of the machine's clock
};
