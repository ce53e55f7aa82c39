#include <gtest/gtest.h>

#include "engine/draw/PaintPace.h"

static int paintedIn(PaintPace& pace, int frames) {
    int painted = 0;
    for (int i = 0; i < frames; ++i) painted += pace.paints(1 / 60.f);
    return painted;
}

TEST(PaintPace, AQuietViewIsPaintedHalfAsOftenUntilSomethingHappens) {
    PaintPace pace;
    EXPECT_EQ(paintedIn(pace, 240), 240);
    paintedIn(pace, 120);
    EXPECT_EQ(paintedIn(pace, 60), 30);
    for (int i = 0; i < 2; ++i) {  // in a painted frame as well as in one that was left out
        pace.stir();
        EXPECT_TRUE(pace.paints(1 / 60.f));
        EXPECT_EQ(paintedIn(pace, 240), 240);
        paintedIn(pace, 61 + i);
    }
}
