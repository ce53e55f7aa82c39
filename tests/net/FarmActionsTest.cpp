#include <algorithm>
#include <regex>

#include "NetworkTest.h"
#include "core/GameData.h"
#include "core/StorageManager.h"
#include "core/records/Environment.h"
#include "core/records/LocalSaveData.h"
#include "engine/base/Json.h"
#include "engine/base/Preferences.h"
#include "engine/scene/Templates.h"
#include "engine/system/Device.h"
#include "net/wire/ApiConstants.h"
#include "net/wire/FarmApi.h"

namespace {

using Paths = std::vector<std::string>;

struct FarmActionsTest : NetworkTest {
    void Move(int x) {
        MoveDecoReq request;
        request.currentX = x;
        network->MoveDeco(request);
    }
    // The cells to which decos were moved, in the order in which the server did it.
    std::vector<int> Moved() {
        std::vector<int> cells;
        for (const std::string& action : server->farm)
            cells.push_back(fromJson<MoveDecoReq>(action).currentX);
        return cells;
    }
    // Of each batch that was done, whether it was marked as late.
    std::vector<bool> WereLate() {
        std::vector<bool> late;
        for (const std::string& body : server->bodies)
            if (body.starts_with(R"({"actions")")) late.push_back(fromJson<UpdateFarmReq>(body).isLate);
        return late;
    }
    static int BatchesSentTo(const TestServer& to) {
        return int(std::count_if(to.requests.begin(), to.requests.end(), [](const HttpRequest& request) {
            return request.url.ends_with("farm/update");
        }));
    }
    void AnswerAll(const TestAnswer& answer) {
        server->rule = [answer](const std::string&, const std::string&) { return answer; };
    }
    // The phone ends the game while it is out of sight.
    void KillTheGame() {
        onPause.raise(true);
        Run(0.1f);
        StartTheGame();
    }
    void StartTheGame() {
        destroyNow(network->object);
        network = newObject("network")->add<NetworkManager>();
        popup = "";
    }
    // Makes the stored edits look like those of older games, which have no names (FarmAction::run).
    static void ForgetNames() {
        std::string key = GameData::INSTANCE->localSaveData->KeyOfEdits();
        std::string kept = StorageManager::Decode(Preferences::get(key));
        Preferences::set(
            key, StorageManager::Encode(std::regex_replace(kept, std::regex(R"("run":\d+)"), R"("run":0)")));
    }
    // What happens after an error: the player taps the popup away and begins at the title.
    void BeginAnew() {
        popup = "";
        network->Reset();
        server->log.clear();
        network->SessionAndAssetDownload();
        Run(3);
    }
};

}  // namespace

TEST_F(FarmActionsTest, LeaveTogetherASecondAfterTheFirst) {
    BeginSession();
    Move(1);
    Run(0.25f);
    Move(2);
    Run(0.25f);
    Move(3);
    Run(0.4f);
    EXPECT_EQ(server->requests.size(), 0);
    Run(0.5f);
    EXPECT_EQ(server->log, Paths{"farm/update"});
    EXPECT_EQ(Moved(), (std::vector{1, 2, 3}));
    EXPECT_EQ(fromJson<UpdateFarmReq>(server->bodies[0]).actions[0]->type, "deco-move");
}

TEST_F(FarmActionsTest, GoBeforeOtherCallsButNotBeforeALogin) {
    BeginSession();
    Move(1);
    network->StoreFavoriteStateChange(5, true);
    network->StoreFavoriteStateChange(6, true);
    network->StoreFavoriteStateChange(6, false);
    network->GetHeartData();
    Run(1);
    EXPECT_EQ(server->log, (Paths{"decos/favorite", "farm/update", "hearts/show"}));
    EXPECT_EQ(server->bodies[0].substr(0, 20), R"({"decos":{"5":true})"
                                               ",");
    server->log.clear();
    network->GetHeartData();
    Move(2);
    network->GetAssetList();
    Run(1);
    EXPECT_EQ(server->log, (Paths{"hearts/show", "assets/metadata/show", "farm/update"}));
    server->log.clear();
    Move(3);
    onPause.raise(true);
    Run(0.2f);
    EXPECT_EQ(server->log, Paths{"farm/update"});
}

TEST_F(FarmActionsTest, SurviveAFailureUntilTheNextSession) {
    BeginSession();
    server->rule = [](const std::string& path, const std::string&) {
        return TestAnswer{.status = path == "hearts/show" ? 500 : 200, .seconds = 0.5f};
    };
    network->GetHeartData();
    Move(1);
    network->GetQuestList();  // sends what is pending, behind the call that fails
    Move(2);
    Run(5);
    EXPECT_EQ(popup, "Error: failed");
    EXPECT_EQ(Moved(), std::vector<int>());  // nothing is sent in a session that may be over
    server->rule = [](const std::string&, const std::string&) { return TestAnswer(); };
    BeginAnew();
    EXPECT_EQ(server->log[0], "sessions/create");
    EXPECT_EQ(server->log[1], "farm/update");
    EXPECT_EQ(server->log[2], "assets/metadata/show");
    EXPECT_EQ(Moved(), (std::vector{1, 2}));
}

TEST_F(FarmActionsTest, AreDoneOnceEvenWhenTheirAnswerIsLost) {
    for (bool wasDone : {true, false}) {
        SCOPED_TRACE(wasDone ? "the answer was lost" : "the request was lost");
        network->Reset();
        server->farm.clear();
        BeginSession();
        server->rule = [this](const std::string&, const std::string&) {
            server->isDown = true;
            return TestAnswer{.isLost = true};
        };
        server->isDown = !wasDone;
        Move(1);
        Run(17);
        EXPECT_EQ(popup, "Offline: no net");
        Move(2);
        server->isDown = false;
        server->rule = [](const std::string&, const std::string&) { return TestAnswer(); };
        BeginAnew();
        EXPECT_EQ(Moved(), (std::vector{1, 2}));
    }
}

TEST_F(FarmActionsTest, SurviveAnswersOfOtherServers) {
    for (const TestAnswer& foreign :
         {TestAnswer{.status = 302, .isForeign = true}, TestAnswer{.status = 502, .isForeign = true},
          TestAnswer{.json = "<html>Welcome to our hotel!", .isForeign = true}}) {
        SCOPED_TRACE("status " + std::to_string(foreign.status));
        network->Reset();
        server->farm.clear();
        BeginSession();
        server->rule = [foreign](const std::string&, const std::string&) { return foreign; };
        Move(1);
        Run(17);
        EXPECT_EQ(popup, "Error: failed");
        BeginAnew();  // the server is still down
        Move(2);
        server->rule = [](const std::string&, const std::string&) { return TestAnswer(); };
        BeginAnew();
        EXPECT_EQ(Moved(), (std::vector{1, 2}));
    }
}

// When a login sends edits again, the server has a call's whole time to answer them: what the player waited
// before the error doesn't count.
TEST_F(FarmActionsTest, TheirRepetitionHasAllTheTimeThatACallHas) {
    BeginSession();
    server->rule = [](const std::string&, const std::string&) {
        return TestAnswer{.status = 502, .seconds = 50, .isForeign = true};
    };
    Move(1);
    Run(55);
    EXPECT_EQ(popup, "Error: failed");
    popup = "";
    network->Reset();
    server->rule = [](const std::string&, const std::string&) { return TestAnswer{.seconds = 15}; };
    network->CreateSession().Then(Hear("session"));
    Run(40);
    EXPECT_EQ(popup, "");
    EXPECT_EQ(heard, "session ok. ");
}

// Edits that come late are marked as late, since what should have paid for them may be lost. Those of a batch
// that was sent before the trouble aren't: the player could pay for them then.
TEST_F(FarmActionsTest, AreMarkedAsLateWhenAnErrorDelaysThem) {
    for (bool isKilled : {false, true}) {
        SCOPED_TRACE(isKilled ? "the game was ended" : "the game went on");
        network->Reset();
        server->farm.clear();
        BeginSession();
        AnswerAll({.isLost = true});
        Move(1);
        Run(isKilled ? 2 : 17);
        server->isDown = true;
        Move(2);
        if (isKilled) KillTheGame();
        server->isDown = false;
        server->bodies.clear();
        AnswerAll({});
        BeginAnew();
        Move(3);
        Run(2);
        EXPECT_EQ(Moved(), (std::vector{1, 2, 3}));
        EXPECT_EQ(WereLate(), (std::vector{true, false}));  // the first batch was done already
    }
}

TEST_F(FarmActionsTest, StayMarkedAsLateWhenTheyAreSentOnceMore) {
    for (bool isKilled : {false, true}) {
        SCOPED_TRACE(isKilled ? "the game was ended" : "the game went on");
        network->Reset();
        server->farm.clear();
        BeginSession();
        AnswerAll({.status = 500});
        network->GetHeartData();
        Move(1);
        Run(1);
        server->rule = [this](const std::string& path, const std::string&) {
            server->isDown = path == "farm/update";
            return TestAnswer{.isForeign = path == "farm/update"};  // the edits never reach the server
        };
        BeginAnew();
        if (isKilled) KillTheGame();
        Run(20);
        server->isDown = false;
        server->bodies.clear();
        AnswerAll({});
        BeginAnew();
        EXPECT_EQ(Moved(), std::vector{1});
        EXPECT_EQ(WereLate(), std::vector{true});
    }
}

TEST_F(FarmActionsTest, OfEarlierSessionsMayBeRefusedWithoutAnError) {
    for (const TestAnswer& refusal : {TestAnswer{.json = R"("refused":1)"}, TestAnswer{.status = 500}}) {
        SCOPED_TRACE("status " + std::to_string(refusal.status));
        network->Reset();
        BeginSession();
        AnswerAll({.status = 500});
        network->GetHeartData();
        Move(1);
        Run(1);
        server->rule = [&](const std::string& path, const std::string&) {
            return path == "farm/update" ? refusal : TestAnswer();
        };
        popup = "";
        network->Reset();
        heard = "";
        network->SessionAndAssetDownload().Then(Hear("way in"));
        Run(3);
        EXPECT_EQ(heard, "way in ok. ");
        EXPECT_EQ(popup, "");
    }
}

// The server has done the edits, but its answer was lost. When they are sent again, the server is closed or
// fails.
TEST_F(FarmActionsTest, AreNotDoneTwiceWhenTheServerIsClosedOrFails) {
    for (int status : {503, 500}) {
        SCOPED_TRACE("status " + std::to_string(status));
        network->Reset();
        server->farm.clear();
        BeginSession();
        server->rule = [this, status](const std::string&, const std::string&) {
            server->troubleStatus = status;
            return TestAnswer{.isLost = true};
        };
        Move(1);
        Run(5);
        EXPECT_EQ(popup, status == 503 ? "Closed: for now" : "Error: failed");
        server->troubleStatus = 0;
        AnswerAll({});
        BeginAnew();
        EXPECT_EQ(Moved(), std::vector{1});
    }
}

// After a server error, the edits were rolled back and are sent again. If that always fails, the player must
// get in all the same.
TEST_F(FarmActionsTest, AreTriedOnceMoreAfterAServerError) {
    for (bool isPassing : {true, false}) {
        SCOPED_TRACE(isPassing ? "a passing error" : "a lasting error");
        network->Reset();
        BeginSession();
        server->rule = [](const std::string& path, const std::string&) {
            return TestAnswer{.status = path == "farm/update" ? 500 : 200};
        };
        Move(1);
        Run(2);
        EXPECT_EQ(popup, "Error: failed");
        if (isPassing) AnswerAll({});
        BeginAnew();
        EXPECT_EQ(popup, "");
        EXPECT_EQ(WereLate(), std::vector<bool>(isPassing, true));
        server->requests.clear();
        BeginAnew();
        EXPECT_EQ(BatchesSentTo(*server), 0);
    }
}

TEST_F(FarmActionsTest, WaitForTheEndOfMaintenance) {
    BeginSession();
    server->rule = [](const std::string&, const std::string&) { return TestAnswer{.status = 503}; };
    Move(1);
    Run(2);
    EXPECT_EQ(popup, "Closed: for now");
    server->rule = [](const std::string&, const std::string&) { return TestAnswer(); };
    BeginAnew();
    EXPECT_EQ(Moved(), std::vector{1});
}

TEST_F(FarmActionsTest, WaitUntilTheServersDiskHasRoom) {
    BeginSession();
    server->rule = [](const std::string&, const std::string&) {
        return TestAnswer{.status = ApiConstants::STATUS_FULL};
    };
    Move(1);
    Run(2);
    server->rule = [](const std::string&, const std::string&) { return TestAnswer(); };
    BeginAnew();
    EXPECT_EQ(Moved(), std::vector{1});
}

// Every server has a player 7. The player plays on a friend's server while the own one is down. Later, the
// own one has another address.
TEST_F(FarmActionsTest, StayWithTheirFarm) {
    LocalSaveData& save = *GameData::INSTANCE->localSaveData;
    for (bool isRestarted : {true, false})
        for (bool haveLeft : {true, false}) {
            SCOPED_TRACE(std::string(isRestarted ? "the game was ended, " : "") +
                         (haveLeft ? "the edits were sent" : "the edits weren't sent"));
            network->Reset();
            server->farm.clear();
            BeginSession();
            server->isDown = true;
            Move(1);
            Run(haveLeft ? 17 : 0.1f);
            if (isRestarted) KillTheGame();
            auto playOn = [&](const Ref<TestServer>& there, const std::string& farm) {
                provided<HttpClient> = there;
                ++save.serverData->localPort;
                save.uuid = farm;
                if (isRestarted) StartTheGame();
                BeginAnew();
            };
            Ref<TestServer> friends = make<TestServer>();
            friends->rule = [](const std::string&, const std::string&) { return TestAnswer(); };
            playOn(friends, "at a friend's");
            EXPECT_EQ(BatchesSentTo(*friends), 0);
            Move(2);
            Run(2);
            EXPECT_EQ(friends->farm.size(), 1);
            server->isDown = false;
            playOn(server, "device");
            EXPECT_EQ(Moved(), std::vector{1});
        }
}

// The session is over, since another device has entered the farm or the answer that began it was lost. The
// edits may have arrived before: the server knows them by their names, which those of older games lack.
TEST_F(FarmActionsTest, LeaveAgainWhenTheirSessionIsOver) {
    struct {
        const char* what;
        bool haveLeft, areNamed;
        std::vector<int> moved;
    } cases[] = {{"over before they leave", false, true, {1}},
                 {"over after they have left", true, true, {1}},
                 {"over after those of an older game have left", true, false, {}}};
    for (auto& each : cases) {
        SCOPED_TRACE(each.what);
        network->Reset();
        server->farm.clear();
        BeginSession();
        server->isDown = each.haveLeft;
        if (!each.haveLeft) server->EnterElsewhere();
        Move(1);
        Run(17);
        EXPECT_EQ(popup, each.haveLeft ? "Offline: no net" : "Elsewhere: moved");
        server->isDown = false;
        network->Reset();
        if (!each.areNamed) ForgetNames();
        server->EnterElsewhere();
        BeginAnew();
        EXPECT_EQ(Moved(), each.moved);
    }
}

TEST_F(FarmActionsTest, AreLateWhenTheDeviceHadNoNetwork) {
    struct Nowhere : Environment {
        bool IsConnectedNetwork() const override { return false; }
    };
    BeginSession();
    Ref<Environment> before = std::exchange(GameData::INSTANCE->env, make<Nowhere>());
    network->GetHeartData().Then(Hear("hearts"));
    Move(1);
    Run(2);
    EXPECT_EQ(heard, "hearts -1 -1. ");
    EXPECT_EQ(popup, "Offline: no net");
    GameData::INSTANCE->env = before;
    BeginAnew();
    EXPECT_EQ(Moved(), std::vector{1});
    EXPECT_EQ(WereLate(), std::vector{true});
}

// It isn't known whether the edits have arrived, and the server fails each time they are sent again.
TEST_F(FarmActionsTest, DontPreventALoginWhenTheirRepetitionFails) {
    BeginSession();
    server->isDown = true;
    Move(1);
    Run(17);
    server->isDown = false;
    server->rule = [](const std::string& path, const std::string&) {
        return TestAnswer{.status = path == "farm/update" ? 500 : 200};
    };
    BeginAnew();
    EXPECT_EQ(popup, "");
}
