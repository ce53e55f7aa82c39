#include <fstream>
#include <set>

#include "Farmer.h"
#include "ServerTest.h"
#include "core/CommonUtil.h"
#include "core/records/Boost.h"
#include "core/records/DailyShopEntity.h"
#include "core/records/OrderEntity.h"
#include "core/records/PresentEntity.h"
#include "core/records/QuestEntity.h"
#include "core/records/SessionData.h"
#include "core/records/SpecialItemStatusEntity.h"
#include "core/tables/BoxHolder.h"
#include "core/tables/LevelHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "net/wire/InventoryApi.h"
#include "net/wire/OrderApi.h"
#include "net/wire/ProductionApi.h"
#include "net/wire/QuestApi.h"
#include "net/wire/ShopApi.h"

// A new player's first evening: makes what the customers want until three hearts have brought a present,
// rises as the experience allows, and opens the present. Client and server count the same all the way.
class EveningTest : public ServerTest {
protected:
    static constexpr int FIELD_X = 55, FIELD_Y = 51, BARN_X = 55, BARN_Y = 43;

    void Make(int itemId) {
        int seconds = ProductionItemHolder::INSTANCE->FindById(itemId)->time;
        if (itemId == Farmer::MILK)
            farmer.FeedCow(BARN_X, BARN_Y);
        else
            farmer.Plant(FIELD_X, FIELD_Y, itemId);
        Finish();
        Pass(seconds + 1);
        if (itemId == Farmer::MILK)
            farmer.CollectMilk(BARN_X, BARN_Y);
        else
            farmer.Harvest(FIELD_X, FIELD_Y);
        while (UserDataManager::GetNextLevel() &&
               UserDataManager::GetXp() >= UserDataManager::GetNextLevel()->xp)
            farmer.RaiseLevel({});
        Finish();
    }
    void Fill(int slot) {
        Ref<OrderData> order = UserDataManager::GetOrderData(slot);
        for (const Ref<OrderIngredient>& each : order->ingredients)
            while (UserDataManager::GetItemCount(each->itemId) < each->amount) Make(each->itemId);
        farmer.Deliver(slot, Hear());
        Finish();
    }
    // Whether a customer ever asks for the item, when their orders are replaced many times.
    bool IsOrdered(int item) {
        constexpr int ORDERS = 60, CUSTOMERS = 3;
        bool isThere = false;
        auto look = [&](const List<Ref<OrderIngredient>>& wishes) {
            for (const Ref<OrderIngredient>& each : wishes) isThere |= each->itemId == item;
        };
        for (const auto& [slot, order] : UserDataManager::GetOrderDataDict()) look(order->ingredients);
        for (int i = 0; i < ORDERS; ++i) {
            Pass(301);  // the next order comes after five minutes
            CancelOrderReq refusal;
            refusal.orderId = 1 + i % CUSTOMERS;
            refusal.canceledAt = CommonUtil::DeviceTime();
            look(Ask(Api::CancelOrder, refusal)->ingredients);
        }
        return isThere;
    }
    Farmer farmer{*network.get()};
};

TEST_F(EveningTest, OrdersBringAPresent) {
    std::ofstream(folder + "/begin.json") << R"({"presents": 6})";  // the seventh box takes an hour to come
    Enter();
    EXPECT_EQ(GameData::INSTANCE->questData->quests.size(), 3);
    for (int slot : {1, 2, 3}) Fill(slot);
    EXPECT_EQ(heard, "ok. ok. ok. ");
    EXPECT_GT(UserDataManager::GetXp(), 0);
    EXPECT_EQ(Log().find("differently"), std::string::npos) << Log();

    ASSERT_EQ(UserDataManager::GetPresentCount(), 1);
    Ref<PresentBox> box = UserDataManager::GetPresentBoxes()[0];
    int coins = UserDataManager::GetCoin();
    network->StartPresentDelivery({.index = 0});
    Finish();
    EXPECT_GT(box->unlockEndTime, box->unlockStartTime);
    OpenPresentReq open;
    open.index = PresentBox::DELIVERY_INDEX;
    Pass(int(box->unlockEndTime - box->unlockStartTime) / 1000);
    open.openedAt = Now::Time();
    network->OpenPresent(box, open, false);
    Finish();
    ASSERT_TRUE(box->items && box->items.size());
    Enter();
    EXPECT_EQ(UserDataManager::GetPresentCount(), 0);
    EXPECT_GT(UserDataManager::GetCoin(), coins);
}

TEST_F(EveningTest, ABoostThatEndsBeforeTheRequestArrivesStillCounts) {
    constexpr int BOOST = int(Boost::CHEAP_DELIVERIES);
    std::ofstream(folder + "/begin.json") << R"({"jewels": 50, "items": {"90005": 1}})";
    Enter();
    for (int slot : {1, 2, 3}) Fill(slot);
    UseSpecialReq use;
    use.itemId = BOOST;
    Ref<SpecialItemStatus> status = Ask(Api::UseSpecial, use)->specialItemStatus;
    Pass(int(status->endTime - CommonUtil::DeviceTime()) / 1000 - 1);
    Enter();
    int jewels = UserDataManager::GetTotalJewel();
    Ref<PresentBox> box = UserDataManager::GetPresentBoxes()[0];
    int usual = CommonUtil::CalcUnlockTimeCost(BoxHolder::INSTANCE->FindById(box->boxId)->hour * 3600);
    OpenPresentReq open;
    open.index = box->index;
    Pass(2);
    network->OpenPresent(box, open, false);
    Finish();
    Enter();
    EXPECT_EQ(UserDataManager::GetTotalJewel(), jewels - (usual + 1) / 2);
}

TEST_F(EveningTest, TheFruitBarIsBuiltAndCooks) {
    constexpr int FRUIT_BAR = 1040200, JUICE = 40101, X = 57, Y = 57;
    Enter();
    farmer.Place(FRUIT_BAR, X, Y);
    network->UpdateFarm();
    Finish();
    CompleteBuildFacilityReq built;
    built.x = X;
    built.y = Y;
    network->CompleteBuildFacility(built, FRUIT_BAR).Then(Hear());
    Finish();
    EXPECT_TRUE(heard.starts_with("400")) << "the building isn't finished yet";
    Enter();
    Pass(61);
    network->CompleteBuildFacility(built, FRUIT_BAR);
    for (int i = 0; i < 4; ++i) Make(Farmer::STRAWBERRY);

    StartProductionItemKitchenReq cook;
    cook.itemId = JUICE;
    cook.x = X;
    cook.y = Y;
    for (int i = 0; i < 2; ++i) {
        cook.productionStratTime = Now::Time();
        network->StartProductionItemKitchen(cook, false).Then(Hear());
    }
    Finish();
    Pass(181);  // each juice takes 90 seconds
    TakeProductionItemKitchenReq take;
    take.showcaseIndexes = {0, 1};
    take.x = X;
    take.y = Y;
    take.acquiredAt = Now::Time();
    network->TakeProductionItemKitchen(take).Then(Hear());
    Finish();
    EXPECT_EQ(heard, "ok. ok. ok. ");
    Enter();
    EXPECT_EQ(UserDataManager::GetItemCount(JUICE), 2);
    EXPECT_EQ(UserDataManager::GetItemCount(Farmer::STRAWBERRY), 0);
}

TEST_F(EveningTest, AQuestPaysWhenItIsDone) {
    constexpr int FIFTEEN_STRAWBERRIES = 121, COINS = 90;
    Enter();
    List<Ref<QuestData>> quests = GameData::INSTANCE->questData->quests;
    auto isThere = [&] {
        return bool(
            quests.find([](const Ref<QuestData>& quest) { return quest->id == FIFTEEN_STRAWBERRIES; }));
    };
    for (int i = 0; i < 200 && !isThere(); ++i) {
        network->CancelQuest({.questId = quests[0]->id});
        Finish();
    }
    ASSERT_TRUE(isThere());
    Pass(4 * 3600);  // what replaces a cancelled quest can be done only hours later

    auto collect = [&] {
        heard = "";
        AchieveQuestReq request;
        request.questId = FIFTEEN_STRAWBERRIES;
        network->AchieveQuest(request).Then(Hear());
        Finish();
        return heard;
    };
    for (int i = 0; i < 14; ++i) Make(Farmer::STRAWBERRY);
    EXPECT_EQ(collect(), "400 53. ");
    Enter();
    Make(Farmer::STRAWBERRY);
    int coins = UserDataManager::GetCoin();
    EXPECT_EQ(collect(), "ok. ");
    EXPECT_EQ(GameData::INSTANCE->sessionData->questPresent->coin, COINS);
    Enter();
    EXPECT_EQ(UserDataManager::GetCoin(), coins + COINS);
    EXPECT_EQ(UserDataManager::GetQuestPoints(), 1);
}

TEST_F(EveningTest, TheDailyShopHasOneOfEachAndNewOffersTomorrow) {
    Enter();
    int today = GameData::INSTANCE->dailyShopList->latestId;
    BuyDailyShopReq buy;
    buy.dailyShopId = GameData::INSTANCE->dailyShopList->dailyShopItems[0]->id;
    network->Ask(Api::BuyDailyShop, buy).Then(Hear());
    Finish();
    network->Ask(Api::BuyDailyShop, buy).Then(Hear());
    Finish();
    EXPECT_EQ(heard, "ok. 400 53. ");
    Pass(24 * 3600);
    Enter();
    EXPECT_EQ(GameData::INSTANCE->dailyShopList->latestId, today + 1);
    EXPECT_EQ(GameData::INSTANCE->dailyShopList->dailyShopItems[0]->purchasedAt, 0);
}

// An order for goods of an unfinished facility couldn't be filled.
TEST_F(EveningTest, CustomersOrderNoGoodsOfAnUnfinishedFacility) {
    constexpr int FRUIT_BAR = 1040200, JUICE = 40101, X = 49, Y = 52;
    Enter();
    farmer.Place(FRUIT_BAR, X, Y);
    network->UpdateFarm();
    Finish();
    EXPECT_FALSE(IsOrdered(JUICE));
    CompleteBuildFacilityReq open;
    open.x = X;
    open.y = Y;
    Ask(Api::CompleteBuildFacility, open);
    EXPECT_TRUE(IsOrdered(JUICE));
}

TEST_F(EveningTest, CustomersOrderNoDishWhoseIngredientsCantBeMade) {
    constexpr int BREAD = 40401, MILK_BREAD = 40402;
    std::ofstream(folder + "/begin.json")
        << R"({"level": 9, "tiles": [{"decoId": 1040400, "x": 49, "y": 52}]})";
    Enter();
    EXPECT_TRUE(IsOrdered(BREAD));
    EXPECT_FALSE(IsOrdered(MILK_BREAD)) << "there is no milk shop";
}

TEST_F(EveningTest, CustomersWantDifferentThings) {
    std::ofstream(folder + "/begin.json") << R"({"level": 3})";
    for (int turn = 0; turn < 12; ++turn) {
        Enter();
        std::set<int> wishes;
        int count = 0;
        for (const auto& [slot, order] : UserDataManager::GetOrderDataDict())
            for (const Ref<OrderIngredient>& each : order->ingredients) {
                ++count;
                wishes.insert(each->itemId);
            }
        EXPECT_EQ(int(wishes.size()), count);
        Pass(301);  // the next order comes after five minutes
        CancelOrderReq refusal;
        refusal.orderId = 1 + turn % 4;
        refusal.canceledAt = CommonUtil::DeviceTime();
        Ask(Api::CancelOrder, refusal);
    }
}
