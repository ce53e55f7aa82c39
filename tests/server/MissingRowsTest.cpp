#include <fstream>

#include "ServerTest.h"
#include "core/records/DockData.h"
#include "core/records/InboxEntity.h"
#include "core/records/OrderEntity.h"
#include "core/records/SecretGardenData.h"
#include "core/tables/SecretFlowerGrowthHolder.h"
#include "net/wire/GardenApi.h"
#include "net/wire/OrderApi.h"

// Orders, flowers and presents whose rows have left the tables must not block the places of others.
class MissingRowsTest : public ServerTest {
protected:
    static constexpr int SEED = 94101, BUD = 104, SILVER_BOX = 3;

    MissingRowsTest() {
        std::ofstream(folder + "/begin.json")
            << R"({"level": 12, "ships": 1, "flowerbeds": [{"flowerGrowthID": 104, "nextGrowthAt": 4000000000000}],
                   "inbox": [{"presentType": 301, "presentCode": 3, "presentCount": 1}]})";
        Enter();
    }
    void ComeBack() {
        KillServer();
        StartServer();
        Enter();
    }
    static List<int> Wanted() {  // goods that customers and the ship ask for
        List<int> items;
        for (auto [place, order] : UserDataManager::GetOrderDataDict())
            for (const Ref<OrderIngredient>& each : order->ingredients) items.add(each->itemId);
        for (const Ref<ShipItem>& crate : GameData::INSTANCE->dockData->ships[0]->items)
            items.add(crate->itemId);
        return items;
    }
};

TEST_F(MissingRowsTest, OrdersForRemovedGoodsAreReplaced) {
    List<int> before = Wanted();
    TakeOut("prod_item", [&](int, int id) { return before.has(id); });
    ComeBack();
    List<int> now = Wanted();
    for (int id : before) EXPECT_FALSE(now.has(id)) << id;
}

TEST_F(MissingRowsTest, ABedCanBeSownAgainAndABoxOpened) {
    TakeOut("secret_flower_growth", [](int, int id) { return id == BUD; });
    TakeOut("box", [](int, int id) { return id == SILVER_BOX; });
    ComeBack();
    SecretGardenPlantReq sow;
    sow.flowerGrowthID = SecretFlowerGrowthHolder::INSTANCE->FindBySeedItemId(SEED);
    EXPECT_TRUE(Ask(Api::SecretGardenPlant, sow)->gardenData->secretGardens[0]->IsPlantedSomething());
    Ref<Inbox> present = GameData::INSTANCE->inboxData->inboxes[0];
    ReceiveInboxReq take;
    take.inboxIDs.add(make<InboxId>(present->id, present->type));
    EXPECT_GT(Ask(Api::ReceiveInbox, take)->boxList->boxList[0]->boxItems.size(), 0);
}

TEST_F(MissingRowsTest, AFlowerIsBackOnceTheTablesHaveItAgain) {
    TakeOut("secret_flower_growth", [](int, int id) { return id == BUD; });
    ComeBack();
    EXPECT_FALSE(UserDataManager::FindSecretGardenFromIndex(0)->IsPlantedSomething());
    content = CONTENT_DIR;
    ComeBack();
    EXPECT_TRUE(UserDataManager::FindSecretGardenFromIndex(0)->IsPlantedSomething());
}
