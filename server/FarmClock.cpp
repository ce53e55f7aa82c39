#include "FarmClock.h"

#include <algorithm>
#include <cstdlib>

#include "core/CommonUtil.h"

FarmClock::FarmClock(Database& in) : database(in) {
    database.run("CREATE TABLE IF NOT EXISTS clock (id INTEGER PRIMARY KEY, latest INTEGER, ahead INTEGER)");
    auto before = database.ask("SELECT latest, ahead FROM clock");
    if (!before.next()) return;
    latest = kept = before.number(0);
    ahead = before.number(1);
}

void FarmClock::advance(std::int64_t steady) {
    constexpr std::int64_t SECOND = 1000, MINUTE = 60 * SECOND;
    std::int64_t machine = CommonUtil::LocalTime(), before = ahead;
    std::int64_t least = latest + (seen ? steady - seen : 0);
    if (machine >= least - SECOND)  // small corrections do no harm
        latest = machine;
    else  // while the server was off, only the machine's clock has counted
        latest = seen ? least : std::max(least, machine + ahead);
    ahead = latest - machine;
    seen = steady;
    CommonUtil::SetServerDeltaTime(-ahead);
    if (latest < kept + MINUTE && std::abs(ahead - before) < SECOND) return;
    database.run("REPLACE INTO clock VALUES (1, ?, ?)", latest, ahead);
    kept = latest;
}
