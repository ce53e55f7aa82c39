#include "ServerTest.h"
#include "core/CommonUtil.h"
#include "core/records/DressData.h"
#include "core/records/RecycleData.h"
#include "core/tables/CharaDressHolder.h"
#include "core/tables/PointTradeShopHolder.h"
#include "core/tables/RecycleShopHolder.h"
#include "core/tables/SubscriptionCourseHolder.h"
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

TEST_F(ShopTest, PointsComeFromACourseOnceADayAndBuyThings) {
    KillServer();
    SetState("subscriptionData", "subscriptions", R"([{"courseId":2,"endTime":0,"lastPointReceivedAt":0}])");
    StartServer();
    Enter();
    PointReceiveReq receive;
    receive.courseIds = {2};
    receive.receivedAt = Now::Time();
    EXPECT_EQ(Try(Api::PointReceive, receive), "ok. ");
    EXPECT_EQ(Try(Api::PointReceive, receive), "400 53. ") << "once a day";
    int points = UserDataManager::GetSubscriptionPoint();
    EXPECT_EQ(points, SubscriptionCourseHolder::INSTANCE->FindById(2)->subscription_point);

    Ref<PointTradeShop> offer = PointTradeShopHolder::INSTANCE->rows.find(
        [points](const Ref<PointTradeShop>& row) { return row->point * 2 > points && row->point <= points; });
    PointShopBuyReq buy;
    buy.pointShopId = offer->id;
    EXPECT_EQ(Try(Api::PointShopBuy, buy), "ok. ");
    EXPECT_EQ(Try(Api::PointShopBuy, buy), "400 53. ") << "the points are spent";
    EXPECT_EQ(UserDataManager::GetSubscriptionPoint(), points - offer->point);
}

TEST_F(ShopTest, LimitedOffersEnd) {
    KillServer();
    SetState("virtualCurrencyLimitedShopData", "limitedShopList",
             R"([{"id":1,"startTime":0,"endTime":)" + std::to_string(Now::Time() + 60000) +
                 R"(,"limitedShopItems":[{"id":7,"presentType":201,"presentCode":90001,"presentAmount":2,)"
                 R"("price":10,"priceType":101,"availableCount":1}]}])");
    StartServer();
    Enter();
    int jewels = UserDataManager::GetTotalJewel(), items = UserDataManager::GetItemCount(90001);
    BuyVirtualCurrencyLimitedShopReq buy;
    buy.itemId = 7;
    buy.purchaseTime = Now::Time();
    EXPECT_EQ(Try(Api::BuyVirtualCurrencyLimitedShop, buy), "ok. ");
    EXPECT_EQ(Try(Api::BuyVirtualCurrencyLimitedShop, buy), "400 53. ") << "sold out";
    EXPECT_EQ(UserDataManager::GetTotalJewel(), jewels - 10);
    EXPECT_EQ(UserDataManager::GetItemCount(90001), items + 2);
}
