#include "ServerTest.h"
#include "core/CommonUtil.h"
#include "core/records/DressData.h"
#include "core/records/RecycleData.h"
#include "core/tables/CharaDressHolder.h"
#include "core/tables/RecycleShopHolder.h"
#include "net/wire/DressApi.h"
#include "net/wire/ShopApi.h"

class ShopTest : public ServerTest {
protected:
    ShopTest() {
        Enter();
        KillServer();
        SetState("coreData", "playerLevel", "20");
        SetState("coreData", "playerJewelFree", "5000");
        SetState("coreData", "playerRecyclePoint", "9999");
        StartServer();
        Enter();
    }
};

TEST_F(ShopTest, ADressIsRentedBoughtAndWorn) {
    Ref<CharaDress> dress = CharaDressHolder::INSTANCE->rows.find(
        [](const Ref<CharaDress>& row) { return row->can_rent && row->can_buy_at_shop; });
    CharaDressUpdateReq wear;
    wear.dressId = dress->id;
    EXPECT_EQ(Try(Api::CharaDressUpdate, wear), "400 53. ");

    CharaDressRentalPurchaseReq rent;
    rent.dressID = dress->id;
    rent.rentalPurchaseMethod = 1;
    rent.jewel = 1;
    EXPECT_EQ(Try(Api::CharaDressRentalPurchase, rent), "400 9001. ") << "the price is another";
    rent.jewel = 50;
    rent.purchasedAt = Now::Time();
    EXPECT_EQ(Try(Api::CharaDressRentalPurchase, rent), "ok. ");
    EXPECT_EQ(Try(Api::CharaDressUpdate, wear), "ok. ");
    Pass(15 * 24 * 3600 + 10);
    EXPECT_EQ(Try(Api::CharaDressUpdate, wear), "400 53. ") << "the rent is over";

    int jewels = UserDataManager::GetTotalJewel();
    CharaDressPurchaseByJewelReq buy;
    buy.dressID = dress->id;
    EXPECT_EQ(Try(Api::CharaDressPurchaseByJewel, buy), "ok. ");
    EXPECT_EQ(Try(Api::CharaDressPurchaseByJewel, buy), "400 53. ");
    EXPECT_TRUE(UserDataManager::HasCharaDress(dress->id));
    EXPECT_EQ(UserDataManager::GetTotalJewel(), jewels - 150) << "cheaper after a rent";
}

TEST_F(ShopTest, TheRecycleShopHasAStockForEachWeek) {
    Ref<RecycleShopJson> offer = RecycleShopHolder::INSTANCE->rows.find(
        [](const Ref<RecycleShopJson>& row) { return row->dow == 7 && row->stock_per_week > 0; });
    RecycleShopReq trade;
    trade.recycleShopId = offer->id;
    for (int week = 0; week < 2; ++week) {
        for (int i = 0; i < offer->stock_per_week; ++i) EXPECT_EQ(Try(Api::RecycleShop, trade), "ok. ");
        EXPECT_EQ(Try(Api::RecycleShop, trade), "400 53. ");
        Pass(7 * 24 * 3600);
    }
    EXPECT_EQ(UserDataManager::GetRecycleShopHistories().size(), 2 * offer->stock_per_week);
}
