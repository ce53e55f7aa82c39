#include <cstdlib>

#include "ServerTest.h"
#include "ShellWords.h"
#include "core/records/AccountEntities.h"
#include "core/records/LocalSaveData.h"
#include "core/records/SessionData.h"
#include "core/records/TileEntity.h"
#include "engine/base/File.h"
#include "engine/scene/Engine.h"
#include "engine/system/WebRequest.h"
#include "net/WebviewConstantUrls.h"
#include "net/wire/InventoryApi.h"
#include "net/wire/SessionApi.h"
#include "net/wire/WireFormat.h"

TEST_F(ServerTest, AFreshDeviceReachesItsFarm) {
    Enter();
    EXPECT_GT(GameData::INSTANCE->localSaveData->userId, 0);
    EXPECT_FALSE(GameData::INSTANCE->sessionData->assetList[0]->url.empty());
    EXPECT_GT(UserDataManager::GetTileDataList().size(), 5);
    EXPECT_EQ(UserDataManager::GetLevel(), 2) << "past the tutorial";
    EXPECT_GT(UserDataManager::GetCoin(), 0);

    network->AccessNoticeHead().Then(Hear());
    network->GetSyncData().Then(Hear());
    Finish();
    EXPECT_EQ(heard, "ok. ok. ");
    EXPECT_GT(GameData::INSTANCE->sessionData->serverNoticeLastModified, 0);
}

TEST_F(ServerTest, AStateWhoseFieldsHaveOtherTypesIsStillLoaded) {
    Enter();
    int coins = UserDataManager::GetCoin();
    KillServer();
    SetState("coreData", "playerXp", R"({"today":3})");
    SetState("tileData", "tileData", R"("gone")");
    StartServer();
    Enter();
    EXPECT_EQ(UserDataManager::GetCoin(), coins);
    EXPECT_EQ(UserDataManager::GetXp(), 0);
    EXPECT_NE(Log().find("playerXp doesn't fit"), std::string::npos);
}

TEST_F(ServerTest, AChangeThatCouldntBeStoredIsRefused) {
    Enter();
    network->RenameFarm("Kept");
    Finish();
    RefuseWrites(true);
    network->RenameFarm("Lost").Then(Hear());
    Finish();
    EXPECT_EQ(heard, "507 56. ");
    RefuseWrites(false);
    Enter();
    EXPECT_EQ(UserDataManager::GetFarmName(), "Kept");
}

TEST_F(ServerTest, TheServerSaysWhyItDoesNotStart) {
    for (const auto& [options, words] : {
             std::pair{"--port " + std::to_string(port), "it or the one after it is taken"},
             std::pair{"--port " + std::to_string(port + 1), "it or the one after it is taken"},
             std::pair{std::string("--port harbour"), "--port takes a number up to 65534, not harbour"},
             std::pair{std::string("--clock wrong"), "--clock takes device, not wrong"},
             std::pair{std::string("--speed 3"), "there is no option --speed"},
             std::pair{std::string("--port"), "--port needs a value behind it"},
         }) {
        std::string said = folder + "/said.txt";
        std::string command =
            shellWords({"timeout", "60", SERVER, "--data", folder + "/second", "--content", CONTENT_DIR}) +
            " " + options + " 2>" + shellWords({said});
        EXPECT_EQ(WEXITSTATUS(std::system(command.c_str())), 1) << options;
        EXPECT_NE(readFile(said).find(words), std::string::npos) << readFile(said);
    }
}

TEST_F(ServerTest, ForgedRequestsAreRefusedAndTheNextHonestOneWorks) {
    Enter();
    std::string oldSession = GameData::INSTANCE->sessionData->sessionId;
    network->GetTileData();
    network->GetTileData();
    Finish();
    std::string session = GameData::INSTANCE->sessionData->sessionId;
    std::string key = GameData::INSTANCE->sessionData->GetCryptoKey();
    std::string honest = WireFormat::Pack(R"({"userId":1})", key);

    std::string manyIds = "[1";
    for (int i = 0; i < 100000; ++i) manyIds += ",1";
    manyIds += "]";

    struct Case {
        std::string path, body, session;
        int status;
        std::string errorCode;
    };
    for (const Case& wrong : {
             Case{"tiles/show", honest.substr(0, honest.size() / 2), session, 400, "50"},
             Case{"tiles/show", "", session, 400, "50"},
             Case{"tiles/show", WireFormat::Pack(std::string(8 << 20, ' '), key), session, 400, "50"},
             Case{"tiles/show", WireFormat::Pack(R"({"userId":[]})", key), session, 400, "50"},
             Case{"tiles/show", std::string(2 << 20, 'x'), session, 413, ""},
             Case{"tiles/show", honest, oldSession, 401, "51"},
             Case{"tiles/show", honest, "", 401, "51"},
             Case{"tiles/show", WireFormat::Pack(R"({"userId":2})", key), session, 403, "52"},
             Case{"farm/update", WireFormat::Pack(R"({"actions":[null]})", key), session, 400, "50"},
             Case{
                 "farm/rename",
                 WireFormat::Pack("{\"lang\":\"EN\",\"name\":\"a" + std::string(900000, '\x80') + "\"}", key),
                 session, 400, "53"},
             Case{"social/profile/show", WireFormat::Pack(R"({"targetUserIds":)" + manyIds + "}", key),
                  session, 400, "53"},
             Case{"coin/buy", honest, session, 501, "54"},
             Case{"../players.db", honest, session, 404, "54"},
             Case{"sessions/create", WireFormat::Pack(R"({"userId":1,"uuid":"guessed"})", ""), "", 401, "55"},
         }) {
        Answer answer = Send(wrong.path, wrong.body, wrong.session);
        EXPECT_EQ(answer.status, wrong.status) << wrong.path << " " << wrong.errorCode;
        EXPECT_EQ(answer.errorCode, wrong.errorCode) << wrong.path;
    }
    network->GetTileData().Then(Hear());
    Finish();
    EXPECT_EQ(heard, "ok. ");

    std::string nothing =
        WireFormat::Pack(R"({"targetUserIds":null})", GameData::INSTANCE->sessionData->GetCryptoKey());
    EXPECT_EQ(Send("social/profile/show", nothing).status, 200);

    EXPECT_EQ(Log().find(session), std::string::npos);
    EXPECT_EQ(Log().find(GameData::INSTANCE->localSaveData->uuid), std::string::npos);
}

TEST_F(ServerTest, EachDeviceHasItsOwnPlayer) {
    Enter();
    LocalSaveData first = *GameData::INSTANCE->localSaveData;
    UserDataManager::SetFarmName("First");
    network->RenameFarm("First");
    Finish();
    NewDevice();
    Enter();
    EXPECT_NE(GameData::INSTANCE->localSaveData->userId, first.userId);
    EXPECT_NE(UserDataManager::GetFarmName(), "First");
    NewDevice();
    *GameData::INSTANCE->localSaveData = first;
    Enter();
    EXPECT_EQ(UserDataManager::GetFarmName(), "First");
}

// Simulated faults (server/Faults.h) look to the game like the real ones.
TEST_F(ServerTest, TheGameHearsWhichFaultTheServerHas) {
    Enter();
    for (auto [fault, expected] : {
             std::pair{R"("status":503,"maintenance":{"maintenanceTitle":"Closed"})", "503 -1. "},
             std::pair{R"("status":307,"location":"https://farm.example/new")", "307 -1. "},
             std::pair{R"("status":400,"errorCode":4001)", "400 4001. "},
             std::pair{R"("dataVersion":7)", "505 -1. "},
             std::pair{R"("garbled":true)", "ok. "},  // the game repeats the request
             std::pair{R"("garbled":true,"times":4)", "-3 -1. "},
         }) {
        SetFaults("[{\"path\":\"api/v1/tiles/show\"," + std::string(fault) + "}]");
        heard = "";
        network->GetTileData().Then(Hear());
        Finish();
        EXPECT_EQ(heard, expected);
        Enter();
    }
}

TEST_F(ServerTest, APlayerMovesToAnotherDevice) {
    Enter();
    network->RenameFarm("Moving");
    GetModelChangeTokenReq show;
    network->GetModelChangeToken(show);
    Finish();
    std::string code = GameData::INSTANCE->modelChangeData->token;
    LocalSaveData before = *GameData::INSTANCE->localSaveData;
    EXPECT_EQ(code.size(), 8u);

    NewDevice();
    Enter();
    LocalSaveData& save = *GameData::INSTANCE->localSaveData;
    ModelChangeReq change;
    change.originalUserId = before.userId;
    change.token = "WRONG234";
    std::string uuid = save.uuid;
    EXPECT_EQ(Ask(Api::ModelChange, change)->uuid, "");
    change.token = code;
    Reply<ModelChangeRes> answer = network->ModelChange(change);
    Finish();
    EXPECT_TRUE(answer.ok());
    EXPECT_NE(save.uuid, uuid);
    EXPECT_EQ(save.userId, before.userId);
    LocalSaveData after = save;

    auto comesFrom = [this](const LocalSaveData& device) {
        NewDevice();
        *GameData::INSTANCE->localSaveData = device;
        network->CreateSession().Then(Hear());
        Finish();
        return std::exchange(heard, "");
    };
    // The old device can log in until the new one does, since the answer to the new one may have been lost.
    EXPECT_EQ(comesFrom(before), "ok. ");
    EXPECT_EQ(comesFrom(after), "ok. ");
    EXPECT_EQ(comesFrom(before), "401 55. ");
    *GameData::INSTANCE->localSaveData = after;
    Enter();
    EXPECT_EQ(UserDataManager::GetFarmName(), "Moving");
}

// A code can't be found by trying: after several wrong ones, the old device shows another code.
TEST_F(ServerTest, WrongCodesUseUpTheRightOne) {
    Enter();
    LocalSaveData before = *GameData::INSTANCE->localSaveData;
    GetModelChangeTokenReq show;
    std::string code = show.token = Ask(Api::GetModelChangeToken, show)->token;
    EXPECT_EQ(Ask(Api::GetModelChangeToken, show)->token, code) << "a valid code isn't replaced";

    NewDevice();
    Enter();
    ModelChangeReq change;
    change.originalUserId = before.userId;
    for (int miss = 1; miss <= 10; ++miss) {
        change.token = "WRONG234";
        EXPECT_EQ(Ask(Api::ModelChange, change)->isTokenUsedUp, miss == 10) << miss;
    }
    change.token = code;
    EXPECT_TRUE(Ask(Api::ModelChange, change)->isTokenUsedUp);
    LocalSaveData second = *GameData::INSTANCE->localSaveData;

    *GameData::INSTANCE->localSaveData = before;
    Enter();
    show.userId = before.userId;
    std::string fresh = Ask(Api::GetModelChangeToken, show)->token;
    EXPECT_NE(fresh, code);

    *GameData::INSTANCE->localSaveData = second;
    Enter();
    for (char& letter : fresh) letter = char(std::tolower(letter));
    change.token = fresh;
    EXPECT_NE(Ask(Api::ModelChange, change)->uuid, "");
}

TEST_F(ServerTest, ThePagesAboutTheGameAreServed) {
    WebRequest page("GET", WebviewConstantUrls::getUrl(WebviewConstantUrls::About::TERMS));
    page.send();
    while (!page.done()) {
        WebRequest::wait(0.005f);
        Engine::runFrame(1 / 60.f);
    }
    EXPECT_EQ(page.status(), 200);
    EXPECT_NE(page.answer().find("<h1>Terms of use</h1>"), std::string::npos);
}
