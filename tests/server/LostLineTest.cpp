#include <fstream>
#include <functional>

#include "Farmer.h"
#include "ServerTest.h"
#include "core/CommonUtil.h"
#include "core/ItemSale.h"
#include "core/StorageManager.h"
#include "core/records/LocalSaveData.h"
#include "core/records/ProductionTreeEntity.h"
#include "core/records/TileEntity.h"
#include "core/tables/ExpansionCostHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/SettingHolder.h"
#include "engine/base/Json.h"
#include "engine/base/Preferences.h"
#include "engine/scene/Templates.h"
#include "net/wire/FarmApi.h"
#include "net/wire/InventoryApi.h"

namespace {

// The line breaks while the player sells something. The player goes on and spends the coins of that sale.
struct LostLineTest : ServerTest {
    static constexpr int X = 55, Y = 51, OTHER_Y = 53, LAND = 1045040, LAND_X = 40, LAND_Y = 45, SEED = 10102;

    void Begin(const std::string& beginning) {
        std::ofstream(folder + "/begin.json") << beginning;
        Enter();
        network->UpdateFarm();
        Finish();
        KillServer();
        SetState("coreData", "playerCoin", std::to_string(SeedPrice()));
        StartServer();
        Enter();
        jewels = UserDataManager::GetTotalJewel();
    }
    void SellInVain() {
        SetFaults(R"([{"status":502,"foreign":true}])");
        constexpr int COUNT = 20;
        ItemSale sale = ItemSale::Of(Farmer::MILK);
        SellItemReq request;
        request.acquiredCoin = sale.Price(COUNT);
        request.soldItems.set(Farmer::MILK, COUNT);
        sale.Sell(COUNT);
        network->SellItem(request);
    }
    static int SeedPrice() { return ProductionItemHolder::INSTANCE->FindById(SEED)->coin_cost; }
    static Ref<TileData> Field(int y) {
        return UserDataManager::GetTileDataList().find(
            [y](const Ref<TileData>& tile) { return tile->x == X && tile->y == y; });
    }
    int Ripen(int y) {  // pays jewels, and returns how many
        ShortenSeedGrowthReq request;
        request.shortenedAt = CommonUtil::DeviceTime();
        request.x = X;
        request.y = y;
        int price = CommonUtil::CalcUnlockTimeCost(Field(y)->cropTime, request.shortenedAt);
        request.itemId = Field(y)->cropId;
        request.jewels = price;
        UserDataManager::UseJewel(price);
        Field(y)->cropTime = 0;
        network->ShortenSeedGrowth(request);
        return price;
    }
    void OpenLand() {
        int shovel = SettingHolder::INSTANCE->FindValueByKey("farm_expansion_item_id");
        UserDataManager::UseCoin(UserDataManager::GetExpansionCost());
        UserDataManager::UseItem(shovel, ExpansionCostHolder::INSTANCE->GetExpansionItemNum());
        UserDataManager::SetExpansionId(LAND);
        ExpandFarmReq land;
        land.expansionId = LAND;
        network->ExpandGarden(land);
    }
    // Starts the game anew, with these edits on its disk.
    void RestartGame(const std::string& keptEdits) {
        destroyNow(network->object);
        Preferences::set(KeyOfEdits(), keptEdits);
        network = newObject("network")->add<NetworkManager>();
        Enter();
    }
    static std::string KeyOfEdits() { return GameData::INSTANCE->localSaveData->KeyOfEdits(); }
    int jewels = 0;
    Farmer farmer{*network.get()};
};

}  // namespace

TEST_F(LostLineTest, PurchasesFromALostSaleAreUndoneWithoutCostingJewels) {
    Begin(R"({"level": 12, "jewels": 100, "items": {"30101": 20}})");
    SellInVain();
    farmer.Plant(X, Y, SEED);  // the coins at hand pay for it
    farmer.Plant(X, OTHER_Y, SEED);
    OpenLand();
    Finish();
    Enter();
    EXPECT_EQ(UserDataManager::GetTotalJewel(), jewels);
    EXPECT_EQ(UserDataManager::GetCoin(), 0);
    EXPECT_EQ(UserDataManager::GetItemCount(Farmer::MILK), 20);
    EXPECT_EQ(Field(Y)->cropId, SEED);
    EXPECT_LE(Field(OTHER_Y)->cropId, 0);
    EXPECT_FALSE(UserDataManager::IsExpanded(LAND));
}

// A crop is ripened for the jewels that were paid for it, unless the lost sale has left its seed unpaid.
TEST_F(LostLineTest, JewelsRipenTheCropThatTheyWereSpentOn) {
    Begin(R"({"level": 12, "jewels": 100, "items": {"30101": 20}})");
    farmer.Plant(X, Y, SEED);
    network->UpdateFarm();
    Finish();
    SellInVain();
    farmer.Plant(X, OTHER_Y, SEED);
    Ripen(OTHER_Y);
    int price = Ripen(Y);
    farmer.Harvest(X, Y);
    Finish();
    Enter();
    EXPECT_GT(price, 0);
    EXPECT_EQ(UserDataManager::GetTotalJewel(), jewels - price);
    EXPECT_EQ(UserDataManager::GetItemCount(SEED), 1);
}

// The server refuses the new land, and so the move of a field onto it. The field must not be lost to later
// edits, which count on its old place being free.
TEST_F(LostLineTest, AFieldWhoseMoveWasRefusedIsNotReplacedByLaterEdits) {
    constexpr int BARN_Y = 43;
    Begin(R"({"level": 12, "items": {"30101": 20}})");
    farmer.Plant(X, Y, SEED);
    network->UpdateFarm();
    Finish();
    Enter();
    std::string farm = toJson(*GameData::INSTANCE->tileData);
    const std::function<void()> others[] = {
        [&] { farmer.Place(Farmer::FLOWERS, X, Y); },
        [&] { farmer.Place(Farmer::FLOWERS, X + 1, Y + 1); },
        [&] {
            farmer.Move(X, OTHER_Y, X, Y);
            Ripen(Y);
        },
        [&] {
            farmer.Place(Farmer::FLOWERS, X, Y);
            farmer.PutAway(X, Y);
        },
        [&] {
            farmer.Move(X, BARN_Y, LAND_X, LAND_Y);
            farmer.Place(Farmer::FLOWERS, X, BARN_Y);
            farmer.PutAway(X, BARN_Y);
        },
    };
    for (bool isLate : {true, false})
        for (const std::function<void()>& takeItsPlace : others) {
            SCOPED_TRACE("edits " + std::to_string(&takeItsPlace - others) + (isLate ? ", late" : ""));
            if (isLate) SellInVain();
            if (isLate) OpenLand();
            farmer.Move(X, Y, LAND_X, LAND_Y);
            takeItsPlace();
            if (!isLate) network->UpdateFarm();
            Finish();
            Enter();
            EXPECT_EQ(toJson(*GameData::INSTANCE->tileData), farm);
        }
}

// The disk was too full to note that the edits had been sent, or the device was restored from a copy. So the
// game sends them again.
TEST_F(LostLineTest, RepeatedEditsDontRipenAnotherCrop) {
    constexpr int MELON = 10112, HOUR = 3600;
    const std::string nothing = StorageManager::Encode("{}");
    std::ofstream(folder + "/begin.json") << R"({"level": 40, "coins": 100000, "jewels": 100})";
    Enter();
    struct {
        const char* what;
        bool hasLeft;
        int seed;
    } cases[] = {{"the edits were sent before the restart", true, MELON},
                 {"something else grows there now", false, SEED},
                 {"ripening costs more now", false, MELON}};
    for (auto& each : cases) {
        SCOPED_TRACE(each.what);
        Farmer{*network.get()}.Plant(X, Y, each.seed);
        network->UpdateFarm();
        Finish();
        if (each.seed == MELON) Pass(3 * HOUR);
        EXPECT_GT(Ripen(Y), 0);
        network->Reset();
        std::string kept = Preferences::get(KeyOfEdits());
        RestartGame(each.hasLeft ? kept : nothing);
        if (!each.hasLeft) Pass(HOUR);
        Farmer{*network.get()}.Harvest(X, Y);
        Farmer{*network.get()}.Plant(X, Y, MELON);
        network->UpdateFarm();
        Finish();
        if (each.hasLeft) Pass(3 * HOUR);
        jewels = UserDataManager::GetTotalJewel();
        RestartGame(kept);
        EXPECT_EQ(UserDataManager::GetTotalJewel(), jewels);
        EXPECT_GT(Field(Y)->cropTime, CommonUtil::DeviceTime());
        Pass(4 * HOUR);
        Farmer{*network.get()}.Harvest(X, Y);
    }
}

// The jewels for hurrying the tree were lost.
TEST_F(LostLineTest, ATreeThatCouldntBeHurriedGrowsOn) {
    constexpr int AT = 57;
    Begin(R"({"level": 12, "items": {"30101": 20},
              "tiles": [{"decoId": 1020100, "x": 57, "y": 57, "cropId": -1}]})");
    auto pick = [&] {
        TakeProductionItemTreeReq fruit;
        fruit.x = fruit.y = AT;
        network->TakeProductionItemTree(fruit);
        StartProductionItemTreeReq next;
        next.startedAt = CommonUtil::DeviceTime();
        next.x = next.y = AT;
        network->StartProductionItemTree(next);
    };
    pick();
    network->UpdateFarm();
    Finish();
    KillServer();
    SetState("coreData", "playerJewelFree", "0");
    StartServer();
    Enter();
    std::int64_t begun = UserDataManager::GetProductionTreeData(AT, AT)->startTime;
    ASSERT_GT(begun, 0);
    Pass(60);
    SellInVain();
    ShortenProductionTreeReq hurry;
    hurry.shortenedAt = CommonUtil::DeviceTime();
    hurry.x = hurry.y = AT;
    network->ShortenProductionTree(hurry);
    pick();
    Finish();
    Enter();
    EXPECT_EQ(UserDataManager::GetProductionTreeData(AT, AT)->startTime, begun);
}
