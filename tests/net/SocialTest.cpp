#include "NetworkTest.h"
#include "core/GameData.h"
#include "core/records/DockData.h"
#include "core/records/SocialEntity.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Json.h"
#include "net/services/FarmVisits.h"
#include "net/wire/Headers.h"
#include "net/wire/SocialApi.h"

namespace {

struct SocialTest : NetworkTest {
    SocialTest() {
        SettingHolder::Install(fromJson<Ref<SettingHolder>>(R"({"rows":[
            {"key":"social_data_cache_time","value":60}, {"key":"social_data_cache_profile_max","value":3},
            {"key":"social_follower_display_limit","value":400}]})"));
        BeginSession();
    }
    ~SocialTest() override { provided<FarmVisits> = nullptr; }
    void Answer(const TestAnswer& answer) {
        server->rule = [answer](const std::string&, const std::string&) { return answer; };
    }
    // Asks for a page. Returns the offset and count that were sent, or "-" if nothing was.
    std::string Page(bool followers, int offset, bool isChangeSortType = false) {
        server->bodies.clear();
        GetFollowListReq request;
        request.offset = offset;
        if (followers)
            network->AddToCachedFollowerList(request, isChangeSortType);
        else
            network->AddToCachedFollowList(request, isChangeSortType);
        Run(0.3f);
        if (server->bodies.empty()) return "-";
        auto sent = fromJson<GetFollowListReq>(server->bodies[0]);
        return std::to_string(sent.offset) + " " + std::to_string(sent.count);
    }
    SocialEntity& Social() { return *GameData::INSTANCE->social; }
};

}  // namespace

TEST_F(SocialTest, ListsAreFetchedPageByPage) {
    Answer({.json = R"("userIds":[1,2])"});
    EXPECT_EQ(Page(true, 380), "380 20");  // no more than 400 followers are fetched
    EXPECT_EQ(Page(true, 0), "2 100");     // two are known already
    EXPECT_EQ(toJson(Social().followerList), "[1,2]");
    EXPECT_EQ(Page(true, 400), "-");
    EXPECT_EQ(Page(true, 0), "-");  // asking for more than 400 has marked the list as complete
    EXPECT_EQ(Page(true, 0, true), "0 100");
    EXPECT_EQ(toJson(Social().followerList), "[1,2]");

    EXPECT_EQ(Page(false, 380), "380 100");
    Answer({.json = R"("userIds":[])"});
    EXPECT_EQ(Page(false, 0), "2 100");
    EXPECT_EQ(Page(false, 0), "-");
    FollowUserReq follow;
    follow.followUserId = 8;
    network->FollowUser(follow);
    Run(0.3f);
    EXPECT_EQ(Page(false, 0), "0 100");
}

TEST_F(SocialTest, LatePagesOfTheFormerSortOrderAreIgnored) {
    server->rule = [](const std::string&, const std::string& body) {
        bool isOldest = fromJson<GetFollowListReq>(body).sortType == 2;
        return TestAnswer{.json = isOldest ? R"("userIds":[1,2])" : R"("userIds":[9,8])"};
    };
    GetFollowListReq page;
    for (int order : {1, 2}) {
        page.sortType = order;
        network->AddToCachedFollowList(page, order == 2);
        network->AddToCachedFollowerList(page, order == 2);
    }
    Run(0.6f);
    EXPECT_EQ(toJson(Social().followList), "[1,2]");
    EXPECT_EQ(toJson(Social().followerList), "[1,2]");
}

TEST_F(SocialTest, AsksOnlyForMissingProfiles) {
    Social().profileList = fromJson<List<Ref<Profile>>>(R"([{"userId":5},{"userId":8},{"userId":6}])");
    for (const Ref<Profile>& profile : Social().profileList) profile->getTime = 1e15;
    Social().waitingForProfileDatas = {9};
    GetOtherUserProfileReq request;
    request.targetUserIds = {7, 8, 9};
    Answer({.status = 500});
    network->GetOtherUserProfile(request).Then(Hear("profiles"));
    Run(0.3f);
    EXPECT_EQ(heard, "profiles 500 -1. ");
    EXPECT_EQ(toJson(Social().waitingForProfileDatas),
              "[9]");  // 7 has failed and can be asked for again; 9 was on its way before
    Answer({.json = R"("profiles":[{"userId":7}])"});
    network->GetOtherUserProfile(request);
    Run(0.3f);
    EXPECT_EQ(fromJson<GetOtherUserProfileReq>(server->bodies.back()).targetUserIds.size(), 1);
    EXPECT_EQ(Social().profileList.size(), 3);
    EXPECT_EQ(Social().profileList[2]->userId, 7);
    EXPECT_EQ(request.targetUserIds.size(), 3);
    request.targetUserIds = {7};
    EXPECT_TRUE(network->GetOtherUserProfile(request).ok());  // the profile is known: no request
}

TEST_F(SocialTest, TellsWhyAFarmIsNotShown) {
    // "10" for a private farm, "01" for one that a newer version of the game has made.
    auto visit = [&](int errorCode) {
        TestAnswer answer{.status = errorCode ? 400 : 200, .json = R"("farmData":{"dockData":{}})"};
        if (errorCode) answer.headers.set(Headers::ERROR_CODE, std::to_string(errorCode));
        Answer(answer);
        GetOtherUserFarmDataReq request;
        request.targetUserId = 8;
        network->GetOtherUserFarmData(request);
        Run(0.3f);
        return std::to_string(Social().isOtherUserFarmPrivate) +
               std::to_string(Social().isOtherUserFarmHigherVersion);
    };
    EXPECT_EQ(visit(4002), "10");
    EXPECT_EQ(visit(4003), "01");
    EXPECT_EQ(visit(0), "00");
    EXPECT_TRUE(Social().otherUserFarm->dockData->isOtherPlayer);
    EXPECT_EQ(popup, "");
}
