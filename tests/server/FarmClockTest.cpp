#include <gtest/gtest.h>

#include "../../server/FarmClock.h"
#include "core/CommonUtil.h"

namespace {

constexpr std::int64_t SECOND = 1000, MINUTE = 60 * SECOND, HOUR = 60 * MINUTE, DAY = 24 * HOUR;
constexpr std::int64_t START = 1767225600000;

// What happens before a request comes.
struct Step {
    const char* what;
    std::int64_t passed;  // true time since the step before, in ms
    std::int64_t wrong;   // the machine's clock shows that much more than the true time
    std::int64_t farms;   // by the farms' time, since the start
    bool isRestart = false;
};
constexpr bool RESTART = true;

const std::vector<Step> AHEAD{
    {"a clock that is a month ahead", 0, 31 * DAY, 31 * DAY},
    {"the clock is set right", HOUR, 0, 31 * DAY + HOUR},
    {"the farms' time goes on", HOUR, 0, 31 * DAY + 2 * HOUR},
    {"time passes while the server is off", 8 * HOUR, 0, 31 * DAY + 10 * HOUR, RESTART},
    {"the clock is set forward, by less", HOUR, HOUR, 31 * DAY + 11 * HOUR},
    {"the clock is set back: no time is won", HOUR, 0, 31 * DAY + 12 * HOUR},
    {"the true time overtakes the farms'", 40 * DAY, 0, 40 * DAY + 12 * HOUR, RESTART},
};
const std::vector<Step> BEHIND{
    {"a right clock", 0, 0, 0},
    {"a restart with a clock that is years behind", DAY, -2000 * DAY, 0, RESTART},
    {"the farms' time goes on", HOUR, -2000 * DAY, HOUR},
    {"the clock is set right while the server runs", HOUR, 0, DAY + 2 * HOUR},
    {"a restart, years behind again", DAY, -2000 * DAY, DAY + 2 * HOUR, RESTART},
    {"the clock is set right while the server is off", HOUR, 0, 2 * DAY + 3 * HOUR, RESTART},
};
const std::vector<Step> SMALL{
    {"a right clock", 0, 0, 0},
    {"a small correction", 10 * SECOND, -SECOND / 2, 10 * SECOND - SECOND / 2},
    {"another small correction", 10 * SECOND, -SECOND, 19 * SECOND},
    {"a larger correction", 10 * SECOND, -5 * SECOND, 29 * SECOND},
    {"the larger correction is stored at once", SECOND, -5 * SECOND, 30 * SECOND, RESTART},
    {"time that isn't stored yet", 50 * SECOND, -5 * SECOND, 80 * SECOND},
    {"time that wasn't stored passes twice at worst", SECOND, -HOUR, 29 * SECOND, RESTART},
};

}  // namespace

TEST(FarmClock, NeverRunsBack) {
    for (const std::vector<Step>& steps : {AHEAD, BEHIND, SMALL}) {
        Database database(":memory:");
        auto clock = std::make_unique<FarmClock>(database);
        std::int64_t now = START;
        for (const Step& step : steps) {
            now += step.passed;
            if (step.isRestart) clock = std::make_unique<FarmClock>(database);
            driveDeviceTime(now + step.wrong);
            clock->advance(now);
            EXPECT_EQ(CommonUtil::DeviceTime() - START, step.farms) << step.what;
        }
    }
    CommonUtil::ResetServerDeltaTime();
}
