#include "NetworkTest.h"
#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/records/SessionData.h"
#include "engine/base/Fields.h"
#include "engine/scene/Templates.h"
#include "net/wire/FarmApi.h"
#include "net/wire/Headers.h"
#include "net/wire/InventoryApi.h"
#include "net/wire/OrderApi.h"
#include "net/wire/QuestApi.h"
#include "net/wire/SocialApi.h"
#include "net/wire/StoryApi.h"

namespace {

struct QueueTest : NetworkTest {
    void Answer(const TestAnswer& answer) {
        server->rule = [answer](const std::string&, const std::string&) { return answer; };
    }
    std::string Session() { return GameData::INSTANCE->sessionData->sessionId; }
};

}  // namespace

TEST_F(QueueTest, SendsOneAtATimeWithTheKeyOfTheLastAnswer) {
    BeginSession();
    std::string first = Session();
    network->GetHeartData().Then(Hear("a"));
    network->GetQuestList().Then(Hear("b"));
    network->ReviewCheck({}).Then(Hear("c"));
    Run(0.12f);
    EXPECT_EQ(server->requests.size(), 1);
    Run(1);
    EXPECT_EQ(heard, "a ok. b ok. c ok. ");
    ASSERT_EQ(server->requests.size(), 3);
    EXPECT_EQ(server->requests[0].headers.get(Headers::SESSION_ID), first);
    EXPECT_NE(server->requests[1].headers.get(Headers::SESSION_ID), first);
    EXPECT_EQ(server->requests[0].headers.get(Headers::APP_VERSION), "1.0.0");
    EXPECT_EQ(popup, "");
}

TEST_F(QueueTest, TriesAgainAfterLongerAndLongerWaits) {
    BeginSession();
    int asked = 0;
    server->rule = [&](const std::string&, const std::string&) {
        return TestAnswer{.status = ++asked < 3 ? 504 : asked == 3 ? 0 : 200};
    };
    network->GetHeartData().Then(Hear("it"));
    float waits[] = {2, 4, 8};
    for (int i = 0; i < 3; ++i) {
        Run(waits[i] - 0.3f);
        EXPECT_EQ(int(server->requests.size()), i + 1);
        Run(0.45f);
        EXPECT_EQ(int(server->requests.size()), i + 2);
    }
    Run(1);
    EXPECT_EQ(heard, "it ok. ");
    EXPECT_EQ(server->requests[0].body, server->requests[3].body);
}

// What the player reads, what the caller hears, and what happens to the call behind it.
TEST_F(QueueTest, EndsInADefinedStateWhateverTheServerSays) {
    const std::string rest = "next -2 -1. ", goesOn = "next ok. ";
    struct {
        const char* what;
        TestAnswer answer;
        std::string heard, popup;
        std::string redirect = "";
    } cases[] = {
        {"no answer", {.status = 0}, "it 0 -1. " + rest, "Offline: no net"},
        {"an error", {.status = 500}, "it 500 -1. " + rest, "Error: failed"},
        {"an error with a text", {.status = 400, .headers = {}}, "it 400 4001. " + rest, "Error: private"},
        {"an error without a text", {.status = 400}, "it 400 12. " + rest, "Error: failed"},
        {"a moved page", {.status = 301}, "it 301 -1. " + rest, "Error: failed"},
        {"a new version",
         {.status = 307},
         "it 307 -1. " + rest,
         "Update: needed",
         "https://store.example/farm"},
        {"a new version, at an unsafe address", {.status = 307}, "it 307 -1. " + rest, "Update: needed", ""},
        {"maintenance",
         {.status = 503, .json = R"({"maintenanceTitle":"Zzz","maintenanceUrl":"http://a.example"})"},
         "it 503 -1. " + rest,
         "Zzz: for now",
         "http://a.example"},
        {"unreadable maintenance",
         {.status = 503, .json = "<html>"},
         "it 503 -1. " + rest,
         "Closed: for now"},
        {"a cut answer", {.isCut = true}, "it ok. " + goesOn, ""},
        {"a garbled answer", {.isGarbled = true}, "it ok. " + goesOn, ""},
        {"a hotel's login page", {.json = "<html>", .isForeign = true}, "it -3 -1. " + rest, "Error: failed"},
        {"a wrong type", {.json = R"("orderHearts":"many")"}, "it -3 -1. " + rest, "Error: failed"},
        {"tables whose version is no number", {.status = 200}, "it -3 -1. " + rest, "Error: failed"},
        {"new tables", {.status = 200}, "it 505 -1. " + rest, "New data: restart"},
        {"no session",
         {.json = R"("session":null)"},
         "it 607 -1. " + rest,
         "NETWORK ERROR: BAD RESULT OR HANDLING: 607"},
        {"a short key",
         {.json = R"("session":{"sessionId":"x","cryptoKey":"MDEy"})"},
         "it 607 -1. " + rest,
         "NETWORK ERROR: BAD RESULT OR HANDLING: 607"},
        {"a session id of two lines",
         {.json = R"("session":{"sessionId":"x\r\nHost: y","cryptoKey":"MDEyMzQ1Njc4OWFiY2RlZg=="})"},
         "it 607 -1. " + rest,
         "NETWORK ERROR: BAD RESULT OR HANDLING: 607"},
        {"success", {.json = R"("orderHearts":2)"}, "it ok. " + goesOn, ""},
        {"a farm on another device", {.status = 401}, "it 401 51. " + rest, "Elsewhere: moved"},
    };
    cases[2].answer.headers.set(Headers::ERROR_CODE, "4001");
    cases[3].answer.headers.set(Headers::ERROR_CODE, "12");
    cases[5].answer.headers.set(Headers::LOCATION, "https://store.example/farm");
    cases[6].answer.headers.set(Headers::LOCATION, "javascript:alert(1)");
    cases[13].answer.headers.set(Headers::JSON_VERSION, "seven");
    cases[14].answer.headers.set(Headers::JSON_VERSION, "8");
    cases[19].answer.headers.set(Headers::ERROR_CODE, "51");
    for (auto& each : cases) {
        SCOPED_TRACE(each.what);
        network->Reset();
        TestAnswer first;
        first.headers.set(Headers::JSON_VERSION, "7");
        Answer(first);
        BeginSession();
        heard = popup = "";
        Answer(each.answer);
        network->GetHeartData().Then(Hear("it"));
        network->ReviewCheck({}).Then(Hear("next"));
        Run(20);
        EXPECT_EQ(heard, each.heard);
        EXPECT_EQ(popup, each.popup);
        EXPECT_EQ(network->GetRedirectLocation(), each.redirect);
        EXPECT_EQ(network->GetQueueCount(), 0);
    }
}

TEST_F(QueueTest, LeavesExpectedFailuresToTheCaller) {
    BeginSession();
    TestAnswer answer{.status = 400};
    answer.headers.set(Headers::ERROR_CODE, "4002");
    network->GetOtherUserFarmData({}).Then(Hear("farm"));
    network->RenameFarm("Meadow").Then(Hear("name"));
    server->rule = [answer](const std::string& path, const std::string&) {
        return path == "social/farm/show" ? answer : TestAnswer{.status = 500};
    };
    Run(1);
    EXPECT_EQ(heard, "farm 400 4002. name 500 -1. ");
    EXPECT_EQ(popup, "");

    // The tutorial's last calls may meet a server with new tables.
    TestAnswer renewed;
    renewed.headers.set(Headers::JSON_VERSION, "1");
    Answer(renewed);
    network->ReviewCheck({});
    Run(0.3f);
    renewed.headers = {};
    renewed.headers.set(Headers::JSON_VERSION, "2");
    Answer(renewed);
    heard = "";
    network->FinishStoryInit({}).Then(Hear("story"));
    Run(0.5f);
    EXPECT_EQ(heard, "story ok. ");
}

// Slow answers add up. Only a prompt answer or an empty queue starts the minute anew.
TEST_F(QueueTest, TimesOutAfterAMinuteOfConnecting) {
    BeginSession();
    Answer({.seconds = 40});
    network->GetHeartData().Then(Hear("a"));
    network->GetHeartData().Then(Hear("b"));
    network->GetHeartData().Then(Hear("c"));
    Run(59);
    EXPECT_EQ(heard, "a ok. ");
    Run(2);
    EXPECT_EQ(heard, "a ok. b -2 -1. c -2 -1. ");
    EXPECT_EQ(popup, "Slow: too slow");
}

// Prompt answers start the minute anew, although the queue is never empty.
TEST_F(QueueTest, ManyPromptAnswersAreNoTimeout) {
    BeginSession();
    Answer({.seconds = 3});
    int answered = 0;
    for (int i = 0; i < 30; ++i) network->GetHeartData().Then({{network, [&] { ++answered; }}, {}});
    Run(100);
    EXPECT_EQ(answered, 30);
    EXPECT_EQ(popup, "");
}

TEST_F(QueueTest, ACallbackMaySendAnotherCallAfterAFailure) {
    BeginSession();
    Answer({.status = 500});
    NetworkCallback again{{}, {network, [this](int, int) {
                                   Answer({});
                                   network->ReviewCheck({}).Then(Hear("again"));
                               }}};
    network->GetHeartData().Then(Hear("first"));
    network->GetHeartData().Then(again);
    network->GetHeartData().Then(Hear("last"));
    Run(1);
    EXPECT_EQ(heard, "first 500 -1. last -2 -1. again ok. ");
}

TEST_F(QueueTest, ACallOfTwoRequestsHasOneOutcome) {
    BeginSession();
    network->AchieveQuest({}).Then(Hear("quest"));
    Run(0.15f);
    EXPECT_EQ(heard, "");
    Run(1);
    EXPECT_EQ(heard, "quest ok. ");
    EXPECT_EQ(server->log, (std::vector<std::string>{"quests/receive", "quests/show"}));
    heard = "";
    Answer({.status = 500});
    network->PlaceOrder({}, false).Then(Hear("order"));
    Run(1);
    EXPECT_EQ(heard, "order 500 -1. ");
}

TEST_F(QueueTest, AThrowingCallbackEndsTheQueueAndIsNotCalledAgain) {
    BeginSession();
    NetworkCallback throwing = Hear("bad");
    throwing.onSuccess = {network, [] { throw Error("a bug"); }};
    network->GetHeartData().Then(throwing);
    Run(1);
    EXPECT_EQ(heard, "");
    EXPECT_EQ(popup, "NETWORK ERROR: BAD RESULT OR HANDLING: 607");
}

TEST_F(QueueTest, TakesTheServersClockOnce) {
    TestAnswer answer;
    answer.headers.set(Headers::SERVER_TIMESTAMP, std::to_string(CommonUtil::LocalTime() + 3600000));
    Answer(answer);
    BeginSession();
    EXPECT_NEAR(double(CommonUtil::DeviceTime() - CommonUtil::LocalTime()), 3600000, 1000);
    answer.headers.set(Headers::SERVER_TIMESTAMP, "5");
    Answer(answer);
    network->GetHeartData();
    Run(1);
    EXPECT_NEAR(double(CommonUtil::DeviceTime() - CommonUtil::LocalTime()), 3600000, 1000);
}

TEST_F(QueueTest, ACallThatCannotBeSentFails) {
    BeginSession();
    struct Broken : HttpClient {
        Ref<HttpExchange> Send(const HttpRequest&) override { throw Error("no way out"); }
    };
    provided<HttpClient> = make<Broken>();
    network->GetHeartData().Then(Hear("it"));
    Run(1);
    EXPECT_EQ(heard, "it -2 -1. ");
    EXPECT_EQ(popup, "Error: failed");
    EXPECT_EQ(network->GetQueueCount(), 0);
}

namespace {
struct Asker : Component {
    std::string heard;
    Routine Ask(Handle<NetworkManager> network) {
        Reply<GetCoreDataRes> reply = network->Ask(Api::GetCoreData, {});
        co_await reply;
        heard += reply.ok() ? std::to_string(reply->playerCoin) + " coins" : "no";
        ServerReply sold = network->SellItem({});
        co_await sold;
        heard += sold.ok() ? " sold" : " refused " + std::to_string(sold.status());
    }
    void Begin(Handle<NetworkManager> network) { start(Ask(network)); }
};
}  // namespace
COMPONENT(Asker, Component)

TEST_F(QueueTest, ARoutineWaitsForItsAnswers) {
    BeginSession();
    server->rule = [](const std::string& path, const std::string&) {
        return path.ends_with("sell") ? TestAnswer{.status = 500} : TestAnswer{.json = R"("playerCoin":7)"};
    };
    auto asker = newObject("asker")->add<Asker>();
    asker->Begin(network);
    EXPECT_EQ(asker->heard, "");
    Run(60);
    EXPECT_EQ(asker->heard, "7 coins refused 500");
}

// While somebody decides in the store's window, no request goes out, none is given up, and no error comes.
TEST_F(QueueTest, NoRequestGoesOutWhileTheStoreHasItsTurn) {
    BeginSession();
    network->GetHeartData().Then(Hear("before"));
    auto turn = std::make_unique<QueueTurn>(network->TakeTurn());
    Wait hasCome = *turn;
    EXPECT_FALSE(hasCome.over());
    network->GetQuestList().Then(Hear("after"));
    Run(100);
    EXPECT_TRUE(hasCome.over());
    EXPECT_EQ(heard, "before ok. ");
    turn.reset();
    Run(1);
    EXPECT_EQ(heard, "before ok. after ok. ");
    EXPECT_EQ(popup, "");

    QueueTurn lost = network->TakeTurn();
    network->Reset();
    EXPECT_TRUE(lost.IsLost());
}
