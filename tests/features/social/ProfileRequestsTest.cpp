#include <gtest/gtest.h>

#include "features/social/ProfileRequests.h"

static std::string textOf(const List<int>& ids) {
    std::string text;
    for (int id : ids) text += std::to_string(id) + " ";
    return text;
}
static List<int> idsTo(int last) {
    List<int> ids;
    for (int id = 1; id <= last; ++id) ids.add(id);
    return ids;
}

class ProfileRequestsTest : public testing::Test {
protected:
    // The profiles that are asked for within that time while these cards are in sight; "" for none.
    std::string Look(float seconds, const List<int>& loading) {
        for (float t = 0; t < seconds; t += 0.1f) {
            List<int> wanted =
                requests.Next(0.1f, loading, idsTo(30), [this](int id) { return known.has(id); });
            if (wanted.size()) return textOf(wanted);
        }
        return "";
    }
    ProfileRequests requests;
    List<int> known;
};

TEST_F(ProfileRequestsTest, OnlyCardsThatStayInSightAreAskedForAndOneRequestAtATime) {
    EXPECT_EQ(Look(0.3f, {1, 2, 3}), "");  // scrolled past
    EXPECT_EQ(Look(0.3f, {7, 8, 9}), "");
    EXPECT_EQ(Look(2, {20, 21}), "20 21 ");
    EXPECT_EQ(Look(2, {20, 21, 22}), "");  // the first request isn't answered yet
    requests.Answered();
    EXPECT_EQ(Look(2, {21, 22}), "22 ");
    requests.Answered();
    EXPECT_EQ(Look(2, {21}), "21 ");  // missing in the answer, so it is requested again
}

TEST_F(ProfileRequestsTest, ASmallRequestAlsoAsksForTheNearestCards) {
    requests.usual = 6;
    known = {9, 12};
    EXPECT_EQ(Look(2, {10}), "10 11 8 7 13 6 14 ");
    requests.Answered();
    requests.most = 4;
    EXPECT_EQ(Look(2, {1, 2, 3, 4, 5, 6}), "1 2 3 4 ");
}
