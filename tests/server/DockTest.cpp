#include "Farmer.h"
#include "ServerTest.h"
#include "core/records/CoreEntity.h"
#include "core/records/DockData.h"
#include "core/records/InboxEntity.h"
#include "core/records/LocalSaveData.h"
#include "core/records/TileEntity.h"
#include "net/wire/DockApi.h"
#include "net/wire/OrderApi.h"
#include "net/wire/SocialApi.h"

// A player who has come far enough for a dock, and can pay for all that ships ask for.
class DockTest : public ServerTest {
protected:
    DockTest() {
        Enter();
        KillServer();
        SetState("coreData", "playerLevel", "20");
        SetState("coreData", "playerCoin", "50000");
        SetState("coreData", "playerJewelFree", "5000");  // to buy missing goods
        SetState("coreData", "expansion[#]", "1050075");  // the land by the sea
        StartServer();
        Enter();
    }
    void OpenDock() {
        DockBuildStartReq start;
        start.buildStartTime = Now::Time();
        Ask(Api::DockBuildStart, start);
        Pass(30 * 60);
        Ask(Api::DockBuildComplete, {});
        Enter();
    }
};

TEST_F(DockTest, AShipSailsWhenItIsFullAndBringsABox) {
    OpenDock();
    Ref<Ship> ship = GameData::INSTANCE->dockData->GetShip(0);
    ASSERT_TRUE(ship);
    int coins = UserDataManager::GetCoin();
    for (int i = 0; i < ship->items.size(); ++i) {
        DockLoadReq load;
        load.itemIndex = i;
        load.method = int(DockLoadMethod::ITEM);
        Ref<ShipRes> answer = Ask(Api::DockLoad, load);
        EXPECT_EQ(answer->ship->IsFullyLoaded(), i == ship->items.size() - 1);
        ship = answer->ship;
    }
    EXPECT_GT(ship->arrivalTime, Now::Time());
    Pass(int(ship->arrivalTime - Now::Time()) / 1000 + 1);
    DockReceiveReq receive;
    receive.receiveTime = Now::Time();
    Ref<DockReceiveRes> reward = Ask(Api::DockReceive, receive);
    EXPECT_GT(reward->rewardBoxItems.size(), 0);
    EXPECT_FALSE(reward->ship->IsFullyLoaded());
    Enter();
    EXPECT_GT(UserDataManager::GetCoin(), coins);
}

// A player who rearranges the whole farm has no fields for a while.
TEST_F(DockTest, CustomersAndShipsAskForGoodsEvenWithoutFields) {
    List<Ref<TileData>> farm;
    for (const Ref<TileData>& tile : UserDataManager::GetTileDataList()) farm.add(tile);
    for (const Ref<TileData>& tile : farm) Farmer{*network}.PutAway(tile->x, tile->y);
    Finish();
    OpenDock();
    EXPECT_GT(GameData::INSTANCE->dockData->GetShip(0)->items[0]->itemCount, 0);
    CancelOrderReq other;
    other.orderId = 1;
    EXPECT_GT(Ask(Api::CancelOrder, other)->ingredients.size(), 0);
}

TEST_F(DockTest, AFriendHelpsOnce) {
    OpenDock();
    Ask(Api::DockHelpRequest, {});
    std::int64_t wishedAt = Ask(Api::DockShow, {})->dockData->GetShip(0)->items[0]->updatedAt;
    int owner = GameData::INSTANCE->coreData->userId;
    NewDevice();
    Enter();
    KillServer();
    SetState("coreData", "playerJewelFree", "5000");
    StartServer();
    Enter();
    DockHelpLoadReq help;
    help.targetUserId = owner;
    help.method = int(DockLoadMethod::ITEM);
    for (std::int64_t asSeen : {wishedAt - 1, wishedAt, wishedAt}) {
        help.updatedAt = asSeen;
        network->Ask(Api::DockHelpLoad, help).Then(Hear());
        Finish();
    }
    EXPECT_EQ(heard, "400 7001. ok. 400 7001. ") << "only the latest request for help counts, and once";
}

// The owner's thanks come with a present, in the helper's language.
TEST_F(DockTest, AHelperReceivesAPresentAfterTheOwnersThanks) {
    OpenDock();
    Ask(Api::DockHelpRequest, {});
    std::int64_t wishedAt = Ask(Api::DockShow, {})->dockData->GetShip(0)->items[0]->updatedAt;
    LocalSaveData owner = *GameData::INSTANCE->localSaveData;
    NewDevice();
    Enter();
    DockHelpLoadReq help;
    help.targetUserId = owner.userId;
    help.updatedAt = wishedAt;
    help.method = int(DockLoadMethod::VIDEO);
    UserDataManager::SetLang(Lang::ZH_TW);
    network->RenameFarm("農場");
    Ask(Api::DockHelpLoad, help);
    EXPECT_EQ(GameData::INSTANCE->inboxData->inboxes.size(), 0);
    LocalSaveData helper = *GameData::INSTANCE->localSaveData;

    auto comeBackAs = [this](const LocalSaveData& player) {
        NewDevice();
        *GameData::INSTANCE->localSaveData = player;
        Enter();
    };
    comeBackAs(owner);
    Ask(Api::DockHelpReward, {});
    comeBackAs(helper);
    ASSERT_EQ(GameData::INSTANCE->inboxData->inboxes.size(), 1);
    Inbox present = *GameData::INSTANCE->inboxData->inboxes[0];
    EXPECT_NE(present.message.find("謝謝"), std::string::npos) << present.message;
    ReceiveInboxReq take;
    take.inboxIDs = {make<InboxId>(present.id, present.type)};
    EXPECT_GT(Ask(Api::ReceiveInbox, take)->boxList->boxList[0]->boxItems.size(), 0);
}

TEST_F(DockTest, NeighboursHelpAfterSomeHours) {
    OpenDock();
    Ask(Api::DockHelpRequest, {});
    auto wish = [this] { return Ask(Api::DockShow, {})->dockData->GetShip(0)->items[0]; };
    EXPECT_FALSE(wish()->helpCompleted);
    Pass(5 * 3600);
    Ref<ShipItem> filled = wish();
    EXPECT_TRUE(filled->helpCompleted);
    EXPECT_NE(filled->helperName, "");
    EXPECT_GT(filled->helperId, GameData::INSTANCE->coreData->userId);
    EXPECT_TRUE(Ask(Api::GetRecentlyUserList, {})->userIds.has(filled->helperId));  // to thank them
}
