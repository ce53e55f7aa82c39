#include "NetworkTest.h"
#include "core/GameData.h"
#include "core/SaveDataManager.h"
#include "core/records/CoreEntity.h"
#include "core/records/LinksEntity.h"
#include "core/records/LocalSaveData.h"
#include "core/records/SessionData.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Json.h"
#include "net/RecommendedGames.h"
#include "net/WebviewConstantUrls.h"
#include "net/services/Store.h"
#include "net/wire/Headers.h"
#include "net/wire/SessionApi.h"

namespace {

const std::string gamedata = R"("gamedata":{"coreData":{"userId":1,"farmName":"Meadow","playerCoin":50}})";
const std::string masterJson =
    R"("masterJson":{"setting":{"rows":[{"key":"a","value":3}]},"lv":{"rows":[{"id":1}]},
    "item":{"rows":[{"id":1,"enabled":true}]},"deco":{"rows":[{"id":1010100,"enabled":true}]},
    "jewel":{"rows":[{"id":1,"product_id":"jewels"}]},"localize":{"rows":[{"key":"k","en":"text"}]}})";

struct SessionTest : NetworkTest {
    void Answer(const std::string& path, const TestAnswer& answer) {
        server->rule = [=, before = server->rule](const std::string& asked, const std::string& json) {
            return asked == path ? answer : before(asked, json);
        };
    }
};

}  // namespace

TEST_F(SessionTest, ANewDeviceGetsAUserASessionAndItsFarm) {
    struct TestStore : Store {
        List<std::string> products;
        void Initialize(const List<std::string>& consumables, const List<std::string>&) override {
            products = consumables;
        }
    };
    Ref<TestStore> store = make<TestStore>();
    provided<Store> = store;
    GameData::INSTANCE->localSaveData->userId = 0;
    Answer("users/create", {.json = R"("userId":9,"uuid":"abc")"});
    Answer("assets/metadata/show", {.json = R"("assetList":[{"id":3,"url":"http://a/b"}])"});
    Answer("login", {.json = gamedata + "," + masterJson});
    network->CreateUser();
    Run(0.5f);
    EXPECT_EQ(server->bodies[0], R"({"platform":5,"lang":2,"appVersion":"1.0.0"})");
    network->SessionAndLogin().Then(Hear("login"));
    Run(1);
    EXPECT_EQ(heard, "login ok. ");
    EXPECT_EQ(server->log,
              (std::vector<std::string>{"users/create", "sessions/create", "assets/metadata/show", "login"}));
    EXPECT_EQ(server->bodies[1], R"({"userId":9,"uuid":"abc","appVersion":"1.0.0"})");
    EXPECT_EQ(GameData::INSTANCE->sessionData->assetList[0]->id, 3);
    EXPECT_EQ(GameData::INSTANCE->coreData->farmName, "Meadow");
    EXPECT_EQ(GameData::INSTANCE->coreData->userId, 9);
    EXPECT_EQ(SettingHolder::INSTANCE->FindValueByKey("a"), 3);
    EXPECT_EQ(toJson(store->products), R"(["jewels"])");
    provided<Store> = nullptr;

    GameData::INSTANCE->localSaveData = make<LocalSaveData>();
    SaveDataManager::LoadLocalData();
    EXPECT_EQ(GameData::INSTANCE->localSaveData->uuid, "abc");

    network->useClientJson = true;
    Answer("login", {.json = gamedata});
    heard = "";
    network->Login().Then(Hear("again"));
    Run(1);
    EXPECT_EQ(heard, "again ok. ");
    EXPECT_EQ(SettingHolder::INSTANCE->FindValueByKey("a"), 3);
}

// The game sends a farm's key only to a server that has proved to know the farm, since the key opens it to
// anybody.
TEST_F(SessionTest, AFarmsKeyIsSentOnlyToAServerThatKnowsTheFarm) {
    enum Answers { THE_QUESTION, AN_EARLIER_ONE, UNNAMED };
    auto find = [&](const TestAnswer& answer, Answers which = THE_QUESTION) {
        server->rule = [=](const std::string&, const std::string& request) {
            TestAnswer own = answer;
            std::int64_t question = fromJson<FindFarmReq>(request).question - (which == AN_EARLIER_ONE);
            if (which != UNNAMED)
                own.json += (own.json.empty() ? "" : ",") + ("\"question\":" + std::to_string(question));
            return own;
        };
        heard = "";
        network->FindFarm().Then(Hear("farm"));
        Run(0.5f);
        return heard;
    };
    EXPECT_EQ(find({.json = R"("proofs":["","7","device"])"}), "farm 401 55. ");
    EXPECT_EQ(server->bodies.back().find("device"), std::string::npos);
    EXPECT_EQ(find({.status = 404}), "farm 404 -1. ");
    EXPECT_EQ(find({.json = R"("proofs":[])"}, AN_EARLIER_ONE), "farm -3 -1. ")
        << "an answer to an earlier question is ignored";
    EXPECT_EQ(find({.json = R"("proofs":[])"}, UNNAMED), "farm 401 55. ")
        << "an older server is believed, though it doesn't repeat the question";
    GameData::INSTANCE->localSaveData->isNew = true;
    EXPECT_EQ(find({.json = R"("proofs":[])"}), "farm ok. ");
    EXPECT_EQ(GameData::INSTANCE->localSaveData->uuid, "") << "a farm that was never entered is given up";
    EXPECT_EQ(popup, "Error: failed");
}

TEST_F(SessionTest, ABadLoginChangesNothing) {
    GameData::INSTANCE->coreData->farmName = "Old";
    for (const std::string& json : {gamedata, masterJson, R"("gamedata":null,)" + masterJson,
                                    gamedata + R"(,"masterJson":{"setting":{"rows":[]}})"}) {
        network->Reset();
        BeginSession();
        heard = "";
        Answer("login", {.json = json});
        network->Login().Then(Hear("login"));
        Run(0.5f);
        EXPECT_EQ(heard, "login 607 -1. ");
        EXPECT_EQ(GameData::INSTANCE->coreData->farmName, "Old");
    }
}

TEST_F(SessionTest, OnlyAChangedNoticePageIsNews) {
    GameData::INSTANCE->links =
        fromJson<Ref<LinksEntity>>(R"({"notice":{"linux":{"en":"https://notice.example/en"}}})");
    auto ask = [&](const TestAnswer& answer) {
        server->rule = [answer](const std::string&, const std::string&) { return answer; };
        heard = "";
        network->AccessNoticeHead().Then(Hear("notice"));
        Run(0.5f);
        EXPECT_EQ(heard, "notice ok. ");
        return GameData::INSTANCE->sessionData->serverNoticeLastModified;
    };
    TestAnswer page;
    page.headers.set(Headers::LAST_MODIFIED, "Tue, 01 Jan 2019 00:00:01 GMT");
    EXPECT_EQ(ask(page), 1546300801000);
    EXPECT_EQ(server->requests.back().method, "HEAD");
    EXPECT_EQ(server->requests.back().headers.size(), 1);
    page.headers.set(Headers::LAST_MODIFIED, "yesterday");
    EXPECT_EQ(ask(page), 1546300801000);
    EXPECT_EQ(ask({}), 1546300801000);
    server->rule = [](const std::string&, const std::string&) { return TestAnswer{.status = 500}; };
    heard = "";
    network->AccessNoticeHead().Then(Hear("notice"));
    Run(0.5f);
    EXPECT_EQ(heard, "notice 500 -1. ");
    EXPECT_EQ(popup, "") << "a missing news page is no error for the player";
    EXPECT_EQ(ask({.status = 301}), 1546300801000);
    GameData::INSTANCE->links = nullptr;
    EXPECT_EQ(ask({}), 1546300801000);
    EXPECT_TRUE(NetworkManager::CheckNoticeModifiedAndUpdateAccessHistory());
    EXPECT_FALSE(NetworkManager::CheckNoticeModifiedAndUpdateAccessHistory());

    GameData::INSTANCE->sessionData = make<SessionData>();  // the next login, and the page can't be reached
    EXPECT_FALSE(NetworkManager::CheckNoticeModifiedAndUpdateAccessHistory());
    GameData::INSTANCE->sessionData->serverNoticeLastModified = 1546300801000;
    EXPECT_FALSE(NetworkManager::CheckNoticeModifiedAndUpdateAccessHistory())
        << "the player has read this version of the page";
}

TEST_F(SessionTest, OtherGamesComeFromAFile) {
    auto ask = [&](const TestAnswer& answer) {
        server->rule = [answer](const std::string&, const std::string&) { return answer; };
        Reply<GetRecommendedGameListRes> games = network->GetRecommendedGamesList();
        Run(0.5f);
        return games;
    };
    EXPECT_EQ(ask({.json = R"({"recommendGames":[{"link":{"en":"https://a"},"updatedAt":5}]})"})
                  ->recommendGames[0]
                  ->link["en"],
              "https://a");
    EXPECT_EQ(ask({.status = 404}).status(), 404);
    EXPECT_EQ(ask({.json = "<html>"}).status(), -3);
    EXPECT_EQ(popup, "");
}

TEST_F(SessionTest, PagesHaveAnAddressForEachServer) {
    EXPECT_EQ(WebviewConstantUrls::getUrl(WebviewConstantUrls::About::RIGHTS),
              "https://contents.farm.example:443/abouts/rights/linux/en/index.html");
    GameData::INSTANCE->localSaveData->serverData->hostServerType = HostServerType::LOCAL;
    EXPECT_EQ(WebviewConstantUrls::getUrl(WebviewConstantUrls::About::TERMS),
              "http://127.0.0.1:8009/abouts/terms/linux/en/index.html");
}
