#include "NetworkTest.h"
#include "core/GameData.h"
#include "core/StorageManager.h"
#include "core/records/DecoEntity.h"
#include "core/records/LocalSaveData.h"
#include "core/records/TileEntity.h"
#include "engine/base/Json.h"
#include "engine/base/Preferences.h"
#include "engine/scene/Templates.h"
#include "net/offline/DummyServerOnly.h"
#include "net/services/StartUp.h"
#include "net/wire/FarmApi.h"
#include "net/wire/InventoryApi.h"
#include "net/wire/OrderApi.h"
#include "net/wire/StoryApi.h"

using OfflineTest = NetworkTest;

TEST_F(OfflineTest, KeepsTheFarmOnTheDevice) {
    network->SetOfflineMode();
    GameData::INSTANCE->tileData->tileData.add(make<TileData>(1010100, 3, 4, 0));
    GameData::INSTANCE->decoList->playerDecos.set(5, 2);
    network->PlaceDeco({});
    network->UpdateFarm().Then(Hear("farm"));
    Run(1 / 60.f);
    EXPECT_EQ(heard, "");
    Run(0.1f);
    EXPECT_EQ(heard, "farm ok. ");
    EXPECT_EQ(StorageManager::Decode(Preferences::get("TileModel")),
              R"({"tileData":[{"x":3,"y":4,"decoId":1010100,"flip":false,"cropId":0,"cropTime":0}]})");
    EXPECT_EQ(StorageManager::Decode(Preferences::get("DecoModel")), toJson(GameData::INSTANCE->decoList));
    EXPECT_EQ(server->requests.size(), 0);

    GameData::INSTANCE->tileData = make<TileEntity>();
    network->GetTileData().Then(Hear("tiles"));
    Run(0.1f);
    EXPECT_EQ(GameData::INSTANCE->tileData->tileData.size(), 1);
    Preferences::set("TileModel", "damaged");
    network->GetTileData().Then(Hear("damaged tiles"));
    Run(0.1f);
    EXPECT_EQ(GameData::INSTANCE->tileData->tileData.size(), 1);
    EXPECT_EQ(heard, "farm ok. tiles ok. damaged tiles ok. ");
}

TEST_F(OfflineTest, AnswersTheTutorialAtOnce) {
    network->SetOfflineMode();
    network->PlaceOrder({}, false).Then(Hear("order"));
    network->RemoveDecoNew({}).Then(Hear("new"));
    EXPECT_EQ(heard, "order ok. new ok. ");
    network->CreateUser();
    EXPECT_EQ(GameData::INSTANCE->localSaveData->userId, 123456789);  // until the server gives an id
    EXPECT_EQ(GameData::INSTANCE->localSaveData->uuid.size(), 36);
}

TEST_F(OfflineTest, IgnoresOtherCallsBeforeTheTitlesLogin) {
    struct Early : StartUp {
        bool IsFinishInit() const override { return false; }
    };
    provided<StartUp> = make<Early>();
    network->SetOfflineMode();
    network->GetItemList().Then(Hear("items"));
    network->CreateUser().Then(Hear("user"));
    Run(0.1f);
    provided<StartUp> = nullptr;
    EXPECT_EQ(heard, "user ok. ");
    EXPECT_FALSE(Preferences::has("ItemModel"));
}

TEST_F(OfflineTest, SendsWaitingEditsFirstAndDropsWaitingCallsAtItsEnd) {
    BeginSession();
    network->PutAwayDeco({});
    network->SetOfflineMode();  // what the player did before still goes out
    Run(0.5f);
    EXPECT_EQ(server->farm.size(), 1);

    server->log.clear();
    network->GetHeartData().Then(Hear("hearts"));
    network->GetQuestList().Then(Hear("quests"));
    Run(0.05f);
    network->FinishStoryOrder({}).Then(Hear("story"));
    Run(0.5f);
    EXPECT_EQ(server->log, (std::vector<std::string>{"hearts/show", "stories/order"}));
    EXPECT_EQ(heard, "hearts ok. story ok. ");
    EXPECT_EQ(popup, "");
}

TEST_F(OfflineTest, KeepsObjectsThatAreRemovedWhileTheGameIsOnline) {
    Handle<Object> online = newObject("online");
    online->add<DummyServerOnly>();
    network->SetOfflineMode();
    Handle<Object> offline = newObject("offline");
    offline->add<DummyServerOnly>();
    Run(0.05f);
    EXPECT_FALSE(online);
    EXPECT_TRUE(offline);
}
