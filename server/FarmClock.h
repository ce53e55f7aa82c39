#pragma once

#include "Database.h"
#include "engine/base/Frame.h"

// The time by which the farms live: the machine's clock, except that it never runs back. Otherwise crops and
// dishes would take longer, and festivals would begin anew. When the machine's clock is set back, this one
// goes on from where it was, and keeps its lead until the machine's is set forward or has caught up while
// the server was off.
class FarmClock {
public:
    explicit FarmClock(Database& in);
    void advance(std::int64_t steady = steadyTime());  // once for each request; `steady` in milliseconds

private:
    Database& database;
    std::int64_t latest = 0, kept = 0;  // the time at the last request, and the last one stored
    std::int64_t seen = 0;              // the steady time of `latest`; 0 after a restart
    std::int64_t ahead = 0;             // of the machine's clock, in milliseconds
};
