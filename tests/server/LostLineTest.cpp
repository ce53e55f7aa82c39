#include <fstream>

#include "Farmer.h"
#include "ServerTest.h"
#include "core/CommonUtil.h"
#include "core/ItemSale.h"
#include "core/records/TileEntity.h"
#include "core/tables/ExpansionCostHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/SettingHolder.h"
#include "net/wire/FarmApi.h"
#include "net/wire/InventoryApi.h"

namespace {

// The line breaks while the player sells something, and goes on with the coins of the sale.
struct LostLineTest : ServerTest {
    static constexpr int X = 55, Y = 51, OTHER_Y = 53, LAND = 1045040, SEED = 10102;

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
    int Ripen(int y) {  // for jewels
        ShortenSeedGrowthReq request;
        request.shortenedAt = CommonUtil::DeviceTime();
        request.x = X;
        request.y = y;
        int price = CommonUtil::CalcUnlockTimeCost(Field(y)->cropTime, request.shortenedAt);
        UserDataManager::UseJewel(price);
        Field(y)->cropTime = 0;
        network->ShortenSeedGrowth(request);
        return price;
    }
    int jewels = 0;
    Farmer farmer{*network.get()};
};

}  // namespace

TEST_F(LostLineTest, WhatTheSaleHasPaidForIsLostWithItAndCostsNoJewels) {
    Begin(R"({"level": 12, "jewels": 100, "items": {"30101": 20}})");
    SellInVain();
    farmer.Plant(X, Y, SEED);  // is covered
    farmer.Plant(X, OTHER_Y, SEED);
    int shovel = SettingHolder::INSTANCE->FindValueByKey("farm_expansion_item_id");
    UserDataManager::UseCoin(UserDataManager::GetExpansionCost());
    UserDataManager::UseItem(shovel, ExpansionCostHolder::INSTANCE->GetExpansionItemNum());
    UserDataManager::SetExpansionId(LAND);
    ExpandFarmReq land;
    land.expansionId = LAND;
    network->ExpandGarden(land);
    Finish();
    Enter();
    EXPECT_EQ(UserDataManager::GetTotalJewel(), jewels);
    EXPECT_EQ(UserDataManager::GetCoin(), 0);
    EXPECT_EQ(UserDataManager::GetItemCount(Farmer::MILK), 20);
    EXPECT_EQ(Field(Y)->cropId, SEED);
    EXPECT_LE(Field(OTHER_Y)->cropId, 0);
    EXPECT_FALSE(UserDataManager::IsExpanded(LAND));
}

// What the player has agreed to pay in jewels is done, unless it was for something that isn't there.
TEST_F(LostLineTest, JewelsHurryWhatTheyWereSpentOn) {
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
