#include <gtest/gtest.h>

#include "engine/draw/FramePace.h"

TEST(FramePace, AQuietViewHasHalfTheFrameRateUntilItIsStirred) {
    FramePace pace;
    double full = pace.frameSeconds();
    pace.pass(4);
    EXPECT_EQ(pace.frameSeconds(), full);
    pace.pass(2);
    EXPECT_EQ(pace.frameSeconds(), 2 * full);
    pace.stir();
    EXPECT_EQ(pace.frameSeconds(), full);
}
