#include <gtest/gtest.h>

#include "core/GameData.h"
#include "core/records/AccountEntities.h"
#include "core/records/CoreEntity.h"
#include "core/records/DockData.h"
#include "core/records/LocalSaveData.h"
#include "core/records/ProductionData.h"
#include "core/records/SessionData.h"
#include "core/records/SpecialItemStatusEntity.h"
#include "engine/base/Json.h"

namespace {

struct GameDataTest : testing::Test {
    GameData live;
    void Login(const std::string& json) { live.SetData(*fromJson<Ref<GameData>>(json)); }
};

}  // namespace

TEST_F(GameDataTest, ALoginReplacesThePlayerButNotTheDevice) {
    live.localSaveData->userId = 7;
    live.sessionData->sessionId = "mine";
    live.modelChangeData->token = "code";
    Login(
        R"({"coreData":{"userId":99,"playerCoin":5},"localSaveData":{"userId":1},"sessionData":null,"env":{},
              "social":null,"modelChangeData":{"token":"other"},"picnicData":null})");
    EXPECT_EQ(live.coreData->playerCoin, 5);
    EXPECT_EQ(live.coreData->userId, 7);
    EXPECT_EQ(live.sessionData->sessionId, "mine");
    EXPECT_EQ(live.modelChangeData->token, "code");
    EXPECT_TRUE(live.social);
    EXPECT_FALSE(live.picnicData);
}

TEST_F(GameDataTest, SomeListsStayWhenTheServerSendsNone) {
    live.animalList->items.add(make<ProductionData>());
    live.kitchenList->items.add(make<ProductionData>());
    live.specialItemStatusData->statusList.set(5, make<SpecialItemStatus>());
    Login(
        R"({"coreData":{},"animalList":{"items":null},"kitchenList":{"items":[]},"treeList":null,"dockData":null,
              "specialItemStatusData":null})");
    EXPECT_EQ(live.animalList->items.size(), 1);
    EXPECT_EQ(live.kitchenList->items.size(), 0);
    EXPECT_TRUE(live.treeList);
    EXPECT_TRUE(live.dockData);
    EXPECT_EQ(live.specialItemStatusData->statusList.size(), 1);
}

TEST_F(GameDataTest, ALoginWithoutCoreValuesChangesNothing) {
    live.coreData->playerCoin = 5;
    EXPECT_THROW(Login(R"({"coreData":null,"itemList":null})"), Error);
    EXPECT_EQ(live.coreData->playerCoin, 5);
    EXPECT_TRUE(live.itemList);
}

TEST_F(GameDataTest, ShipsAndTheirCompartmentsAreSorted) {
    Login(R"({"coreData":{},"dockData":{"ships":[{"index":1,"items":null},{"index":0,
              "items":[{"index":2},{"index":0},{"index":1}]}]}})");
    ASSERT_EQ(live.dockData->ships.size(), 2);
    for (int i = 0; i < 3; ++i) EXPECT_EQ(live.dockData->GetShipItem(0, i)->index, i);
    EXPECT_FALSE(live.dockData->GetShipItem(0, 3));
    EXPECT_FALSE(live.dockData->GetShipItem(2, 0));
}
