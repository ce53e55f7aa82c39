#include <gtest/gtest.h>

#include "engine/base/Frame.h"
#include "engine/base/Random.h"

namespace {

// Every test begins at the same moment and draws the same numbers, alone or after others.
struct Repeatable : testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        driveDeviceTime(1767225600000);  // the first of January 2026
        seedRandom(1);
    }
};
const bool repeatable = [] {
    testing::UnitTest::GetInstance()->listeners().Append(new Repeatable);
    return true;
}();

}  // namespace
