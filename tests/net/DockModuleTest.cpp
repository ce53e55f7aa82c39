#include "NetworkTest.h"
#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/SessionData.h"
#include "core/records/SocialEntity.h"
#include "engine/base/Json.h"
#include "net/DockModule.h"

namespace {

struct DockModuleTest : NetworkTest {
    DockModuleTest() {
        BeginSession();
        Own() = fromJson<Ref<DockData>>(R"({"ships":[{"index":0,"departureCount":1,
            "items":[{"index":0,"loaded":true},{"index":1,"helpRequested":true},{"index":2}]}]})");
    }
    static Ref<DockData>& Own() { return GameData::INSTANCE->dockData; }
    void Answer(const std::string& json) {
        server->rule = [json](const std::string&, const std::string&) { return TestAnswer{.json = json}; };
    }
    // The compartments of the player's first ship: loaded, helped, or open.
    std::string OnBoard() {
        Run(0.3f);
        std::string found;
        for (const Ref<ShipItem>& item : Own()->ships[0]->items)
            found += item->loaded ? 'x' : item->helpCompleted ? 'h' : '.';
        return found;
    }
    DockModule& Dock() { return *network->dockModule; }
};

}  // namespace

TEST_F(DockModuleTest, TheAnswerToALoadAddsOnlyTheHelpOfFriends) {
    Answer(R"("ship":{"index":0,"items":[{"index":0},{"index":1,"helpRequested":true,"helpCompleted":true,
              "helperName":"Ume"},{"index":2,"loaded":true}]})");
    Dock().Load(0, 0, DockLoadMethod::ITEM, false);
    EXPECT_EQ(OnBoard(), "xh.");
    EXPECT_EQ(Own()->ships[0]->items[1]->helperName, "Ume");
}

TEST_F(DockModuleTest, AFullShipIsTakenOverWithItsTrip) {
    Answer(
        R"("ship":{"index":0,"arrivalTime":9,"items":[{"index":1,"loaded":true},{"index":0,"loaded":true}]})");
    Dock().Load(0, 2, DockLoadMethod::VIDEO, true).Then(Hear("load"));
    EXPECT_EQ(OnBoard(), "xx");
    EXPECT_EQ(Own()->ships[0]->arrivalTime, 9);
    EXPECT_EQ(Own()->ships[0]->items[0]->index, 0);

    Answer(R"("ship":{"index":7,"items":[]})");  // there is no such ship: nothing is taken over
    Dock().RewardHelp(0, 1, true).Then(Hear("thanks"));
    EXPECT_EQ(OnBoard(), "xx");
    EXPECT_EQ(heard, "load ok. thanks 607 -1. ");
}

TEST_F(DockModuleTest, NewShipsSailInEmpty) {
    Answer(R"("dockData":{"dock":{"unlocked":true},"ships":[{"index":1,"departureCount":4},{"index":0}]})");
    std::int64_t now = CommonUtil::DeviceTime();
    Dock().AddShip(1, 5);
    EXPECT_EQ(OnBoard(), "x..");  // the first one stays as it was
    ASSERT_TRUE(Own()->IsShipUnlocked(1));
    EXPECT_EQ(Own()->ships[1]->departureCount, 4);
    EXPECT_FALSE(Own()->ships[1]->rewardItem);
    EXPECT_TRUE(Own()->ships[1]->usingFakeArrivalTime);
    EXPECT_NEAR(double(Own()->ships[1]->arrivalTime - now), 5000, 500);

    Dock().CompleteBuild(now, 10);
    Run(0.3f);
    EXPECT_TRUE(Own()->IsDockOpen());
    EXPECT_NEAR(double(Own()->ships[0]->arrivalTime - now), 10000, 900);
}

TEST_F(DockModuleTest, AFetchedDockDoesntReplaceThePlayersOwn) {
    Answer(R"("dockData":{"ships":[{"index":1},{"index":0}]})");
    Dock().Show();
    EXPECT_EQ(OnBoard(), "x..");
    EXPECT_EQ(GameData::INSTANCE->sessionData->showDockDataResponse->ships[0]->index, 0);
}

TEST_F(DockModuleTest, HelpForAFriendShowsOnTheirFarm) {
    SocialEntity& social = *GameData::INSTANCE->social;
    social.profileList = fromJson<List<Ref<Profile>>>(R"([{"userId":5},{"userId":8}])");
    social.otherUserFarm = make<FarmData>();
    social.otherUserFarm->dockData =
        fromJson<Ref<DockData>>(R"({"ships":[{"index":0,"items":[{"index":0,"helpRequested":true}]}]})");
    UserDataManager::SetOtherUserId(8);
    DockHelpLoadReq request;
    request.targetUserId = 8;
    Dock().HelpLoad(request).Then(Hear("help"));
    Run(0.3f);
    EXPECT_EQ(heard, "help ok. ");
    EXPECT_TRUE(social.otherUserFarm->dockData->GetShipItem(0, 0)->helpCompleted);
    EXPECT_EQ(social.profileList.size(), 1);  // the helped friend's is gone, so that it is fetched again
}
