#include <gtest/gtest.h>

#include "core/CommonUtil.h"

TEST(CommonUtil, ShorteningCostsAJewelForEachStartedTenMinutes) {
    struct Case {
        int seconds, jewels;
    };
    for (Case c : {Case{0, 0}, {1, 1}, {599, 1}, {600, 1}, {601, 2}, {1201, 3}, {3600, 6}, {86400, 144}})
        EXPECT_EQ(CommonUtil::CalcUnlockTimeCost(c.seconds), c.jewels) << c.seconds;
    EXPECT_EQ(CommonUtil::CalcUnlockTimeCost(std::int64_t(600000), std::int64_t(0)), 1);
    EXPECT_EQ(CommonUtil::CalcUnlockTimeCost(std::int64_t(600001), std::int64_t(0)), 2);
}

TEST(CommonUtil, NamesAnAreaAfterItsFirstCell) {
    EXPECT_EQ(CommonUtil::GetExpansionId(12, 34), 1034012);
    EXPECT_EQ(CommonUtil::GetExpansionGridPosition(1034012), (Vec2{12, 34}));
}

TEST(CommonUtil, FollowsTheServersClock) {
    CommonUtil::SetServerDeltaTime(5000);
    EXPECT_NEAR(double(CommonUtil::DeviceTime()), double(CommonUtil::LocalTime() - 5000), 100);
    CommonUtil::ResetServerDeltaTime();
    EXPECT_FALSE(CommonUtil::IsServerDeltaTimeSet());
}

TEST(CommonUtil, ColoursText) {
    EXPECT_EQ(CommonUtil::CreateColorText({1, 0.5f, 0, 1}, "x"), "<color=#FF8000FF>x</color>");
}

TEST(CommonUtil, ATextOfSpacesIsBlank) {
    for (const char* text : {"", " ", " \u3000\u00a0", "\u200b"})
        EXPECT_TRUE(CommonUtil::IsBlank(text)) << text;
    for (const char* text : {" a", "畑 ", "."}) EXPECT_FALSE(CommonUtil::IsBlank(text)) << text;
}
