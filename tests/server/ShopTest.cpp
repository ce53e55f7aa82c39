#include "ServerTest.h"
#include "core/CommonUtil.h"
#include "core/records/DressData.h"
#include "core/records/RecycleData.h"
#include "core/records/SyncEntity.h"
#include "core/records/VirtualCurrencyLimitedShopData.h"
#include "core/records/WelcomePackageData.h"
#include "core/tables/CharaDressHolder.h"
#include "core/tables/PointTradeShopHolder.h"
#include "core/tables/RecycleShopHolder.h"
#include "core/tables/SubscriptionCourseHolder.h"
#include "net/wire/DressApi.h"
#include "net/wire/InventoryApi.h"
#include "net/wire/SessionApi.h"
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
    rent.rentalPurchaseMethod = DressRentalPayment::JEWELS;
    rent.jewel = 1;
    EXPECT_EQ(Try(Api::CharaDressRentalPurchase, rent), "400 9001. ") << "the game sent a wrong price";
    rent.jewel = UserDataManager::GetCharaDressJewelRentalCost(dress->id, Now::Time());
    rent.purchasedAt = Now::Time();
    EXPECT_EQ(Try(Api::CharaDressRentalPurchase, rent), "ok. ");
    EXPECT_EQ(Try(Api::CharaDressUpdate, wear), "ok. ");
    Enter();
    EXPECT_TRUE(UserDataManager::IsBeingWornCharaDress(dress->id));
    Pass(15 * 24 * 3600 + 10);
    EXPECT_EQ(Try(Api::CharaDressUpdate, wear), "400 53. ") << "the rent is over";
    CharaDressRentalCheckReq seen;
    seen.dressID = dress->id;
    EXPECT_EQ(Try(Api::CharaDressRentalCheck, seen), "ok. ");
    Enter();
    EXPECT_FALSE(UserDataManager::IsBeingWornCharaDress(dress->id))
        << "an expired rental isn't worn any more";
    EXPECT_FALSE(UserDataManager::FindEndedRental(Now::Time()));

    int jewels = UserDataManager::GetTotalJewel(),
        cost = UserDataManager::GetCharaDressJewelPurchaseCost(dress->id);
    EXPECT_LT(cost, UserDataManager::GetCharaDressJewelPurchaseCost(dress->id + 1))
        << "a dress that was rented before costs less";
    CharaDressPurchaseByJewelReq buy;
    buy.dressID = dress->id;
    EXPECT_EQ(Try(Api::CharaDressPurchaseByJewel, buy), "ok. ");
    EXPECT_EQ(Try(Api::CharaDressPurchaseByJewel, buy), "400 53. ");
    EXPECT_TRUE(UserDataManager::HasCharaDress(dress->id));
    EXPECT_EQ(UserDataManager::GetTotalJewel(), jewels - cost);
}

TEST_F(ShopTest, ADressIsGivenAwayEachMonthAndRentsAreCheaperAtTheWeekend) {
    std::int64_t now = Now::Time();
    ASSERT_EQ(UserDataManager::GetEnabledDressPresents(now).size(), 1);
    Ref<DressPresent> present = UserDataManager::GetEnabledDressPresents(now)[0];
    EXPECT_FALSE(present->GetTitle(Lang::ZH_TW).empty());
    CharaDressPresentShowReq show;
    show.dressPresentId = present->dressPresentId;
    EXPECT_EQ(Ask(Api::CharaDressPresentShow, show)->endTime, present->endTime);

    CharaDressPresentReceiveReq receive;
    receive.dressPresentId = present->dressPresentId;
    receive.dressId = 110;
    if (!present->ContainsPresentCharaDress(110))
        EXPECT_EQ(Try(Api::CharaDressPresentReceive, receive), "400 53. ")
            << "the dress isn't one of the month's presents";
    receive.dressId = present->dressId2;
    EXPECT_EQ(Try(Api::CharaDressPresentReceive, receive), "ok. ");
    receive.dressId = present->dressId1;
    EXPECT_EQ(Try(Api::CharaDressPresentReceive, receive), "400 53. ") << "one dress for each player";
    EXPECT_TRUE(UserDataManager::HasCharaDress(present->dressId2));
    EXPECT_FALSE(UserDataManager::GetEnabledDressPresents(now).size());
    for (int fortnights = 0; fortnights < 2; ++fortnights) Pass(16 * 24 * 3600);
    Enter();
    EXPECT_EQ(UserDataManager::GetEnabledDressPresents(Now::Time()).size(), 1)
        << "the next month has a present of its own";

    int cheapDays = 0;
    for (int day = 0; day < 7; ++day) {
        Pass(24 * 3600);
        Enter();
        for (const Ref<CharaDress>& dress : CharaDressHolder::INSTANCE->rows)
            if (UserDataManager::FindDressRentalPromotion(dress->id, Now::Time())) {
                ++cheapDays;
                break;
            }
    }
    EXPECT_EQ(cheapDays, 3);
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
    EXPECT_EQ(Try(Api::PointReceive, receive), "400 53. ") << "clovers come once a day";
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

// It is Friday evening in Japan: the boxes are there until midnight, the animals since this morning.
TEST_F(ShopTest, SalesComeAndGo) {
    using Price = VirtualCurrencyLimitedShopPriceType;
    auto buy = [this](int itemId) {
        BuyVirtualCurrencyLimitedShopReq request;
        request.itemId = itemId;
        request.purchaseTime = Now::Time();
        return Try(Api::BuyVirtualCurrencyLimitedShop, request);
    };
    VirtualCurrencyLimitedShopData& sales = *GameData::INSTANCE->virtualCurrencyLimitedShopData;
    EXPECT_FALSE(sales.shopSeen);
    ASSERT_EQ(sales.limitedShopList.size(), 2);
    Ref<VirtualCurrencyLimitedShopItem> goldBox = sales.limitedShopList[0]->limitedShopItems[2],
                                        cat = sales.limitedShopList[1]->limitedShopItems[0];
    EXPECT_EQ(goldBox->priceType, Price::JEWEL);
    int jewels = UserDataManager::GetTotalJewel();
    EXPECT_EQ(buy(cat->id), "ok. ");
    EXPECT_EQ(buy(cat->id), "400 53. ") << "each player can buy one cat";
    EXPECT_EQ(UserDataManager::GetTotalJewel(), jewels - cat->price);
    EXPECT_EQ(UserDataManager::GetDecoCount(cat->presentCode), 1);

    int before = Ask(Api::Sync, SyncReq())->syncData->virtualCurrencyLimitedShopData->latestId;
    Pass(4 * 3600);
    EXPECT_NE(Ask(Api::Sync, SyncReq())->syncData->virtualCurrencyLimitedShopData->latestId, before);
    EXPECT_EQ(buy(goldBox->id), "400 53. ") << "the sale of boxes has ended";
    EXPECT_TRUE(UserDataManager::FindVirtualCurrencyShopItem(cat->id)->IsPurchaseToLimit());
    Pass(28 * 24 * 3600);
    Enter();
    EXPECT_EQ(buy(cat->id), "400 53. ");
    EXPECT_EQ(buy(cat->id + 1000), "ok. ") << "four weeks later there is another cat";
}

TEST_F(ShopTest, PacksForNewPlayersComeWithALevel) {
    KillServer();
    SetState("coreData", "playerLevel", "8");
    SetState("coreData", "playerXp", "100000");
    StartServer();
    Enter();
    auto rise = [this](int level) {
        LevelUpReq request;
        request.newLv = level;
        return Ask(Api::LevelUp, request)->welcomePackageData->statusList;
    };
    List<Ref<WelcomePackageStatus>> packs = rise(9);
    ASSERT_EQ(packs.size(), 1);
    EXPECT_EQ(packs[0]->packageId, 2);
    EXPECT_FALSE(packs[0]->firstPopup);
    EXPECT_GT(packs[0]->unlockEndTime, Now::Time() + 2 * CommonUtil::DAY);
    EXPECT_TRUE(rise(10)[0]->firstPopup) << "the game shows a pack by itself only once";
}
