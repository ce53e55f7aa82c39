#include "NetworkTest.h"
#include "core/EventList.h"
#include "core/GameData.h"
#include "core/records/CoreEntity.h"
#include "core/records/OrderEntity.h"
#include "core/records/PresentEntity.h"
#include "core/records/ProductionData.h"
#include "core/records/QuestEntity.h"
#include "core/records/SessionData.h"
#include "core/records/TileEntity.h"
#include "core/tables/DecoHolder.h"
#include "engine/base/Json.h"
#include "engine/scene/Templates.h"
#include "net/services/Attribution.h"
#include "net/services/FarmGrowth.h"
#include "net/services/OrderPage.h"
#include "net/wire/InventoryApi.h"
#include "net/wire/OrderApi.h"
#include "net/wire/ProductionApi.h"
#include "net/wire/QuestApi.h"
#include "net/wire/StoryApi.h"

// How answers change the player's state, where that is more than copying values.

namespace {

struct CallsTest : NetworkTest {
    CallsTest() { BeginSession(); }
    // Sets the server's next answers; those after them are empty.
    void Answer(const std::vector<std::string>& with) {
        Ref<int> next = make<int>(0);
        server->rule = [with, next](const std::string&, const std::string&) {
            return TestAnswer{.json = *next < int(with.size()) ? with[(*next)++] : ""};
        };
    }
    template <class T>
    static void Set(Ref<T>& member, const std::string& json) {
        member = fromJson<Ref<T>>(json);
    }
};

}  // namespace

TEST_F(CallsTest, ABegunDeliveryOutlivesAnOlderList) {
    GameData& data = *GameData::INSTANCE;
    const std::string answers[] = {
        R"("presentCount":5,"presentBoxes":[{"id":1,"index":0,"items":[{"presentAmount":9}]},{"id":2,"index":1}])",
        R"("presentCount":5,"presentBoxes":[{"id":1,"index":-1,"unlockEndTime":8},{"id":2,"index":1}])"};
    // Of each box its id, its place (-1: on the truck) and the end of its delivery.
    const std::string expected[] = {"2 1 0, 1 -1 7, ", "1 -1 8, 2 1 0, "};
    for (int i : {0, 1}) {
        Set(data.presentBoxes, R"({"presentBoxes":[{"id":1,"index":-1,"unlockEndTime":7}]})");
        Answer({answers[i]});
        network->GetPresentList();
        Run(0.3f);
        std::string boxes;
        for (const Ref<PresentBox>& box : data.presentBoxes->presentBoxes) {
            EXPECT_FALSE(box->items);
            boxes += std::to_string(box->id) + " " + std::to_string(box->index) + " " +
                     std::to_string(box->unlockEndTime) + ", ";
        }
        EXPECT_EQ(boxes, expected[i]);
    }
}

TEST_F(CallsTest, OrdersAreReplacedInTheirSlots) {
    struct Area : OrderPage {
        bool CheckOrderInvalid(int slot) const override { return slot == 7; }
    };
    provided<OrderPage> = make<Area>();
    Answer({R"("nextBoxId":3,"orders":{"5":{"id":50},"7":{"id":70}})", R"("id":51,"orderId":5,"coin":9)",
            R"("id":52,"nextBoxId":4)"});
    network->GetOrderList();
    Run(0.2f);
    provided<OrderPage> = nullptr;
    Map<int, Ref<OrderData>> orders = GameData::INSTANCE->orderList->orders;
    EXPECT_EQ(orders.size(), 1);
    CancelOrderReq cancel;
    cancel.orderId = 5;
    network->CancelOrder(cancel);
    Run(0.2f);
    EXPECT_EQ(orders[5]->id, 51);
    EXPECT_EQ(orders[5]->coin, 9);
    network->PlaceOrder({}, false);
    Run(0.3f);
    EXPECT_EQ(GameData::INSTANCE->sessionData->placeOrderResponseOrder->id, 52);
    EXPECT_EQ(GameData::INSTANCE->orderList->nextBoxId, 4);
}

TEST_F(CallsTest, ACancelledQuestLeavesItsPlaceToTheNext) {
    Set(GameData::INSTANCE->questData, R"({"quests":[{"id":4},{"id":5,"goal":3,"watchCount":2}]})");
    Answer({R"("id":9,"goal":7)", "", R"("quests":[{"id":1}],"questPoint":6)"});
    CancelQuestReq cancel;
    cancel.questId = 5;
    network->CancelQuest(cancel);
    ShortenQuestWaitReq shorten;
    shorten.questId = 44;  // there is no such quest
    network->ShortenQuestWait(shorten).Then(Hear("shorten"));
    Run(0.3f);
    QuestEntity& quests = *GameData::INSTANCE->questData;
    EXPECT_EQ(
        toJson(quests.quests[1]),
        R"({"goal":7,"id":9,"index":0,"progress":0,"unlockEndTime":0,"unlockStartTime":0,"watchCount":2,)"
        R"("watchCountRefreshedAt":0})");
    network->GetQuestList();
    Run(0.3f);
    EXPECT_EQ(quests.quests.size(), 1);
    EXPECT_EQ(quests.questPoint, 6);
    EXPECT_FALSE(quests.rewardVideoQuests);
    EXPECT_EQ(heard, "shorten ok. ");
}

TEST_F(CallsTest, TheEventOfANewLevelWaitsForItsShopQuestsAndOrders) {
    auto events = newObject("events")->add<EventList>();
    events->OnLevelChangeServerResponse = make<GameEventIntInt>();
    events->OnLevelChangeServerResponse->RegisterListener(
        {network, [this](int level, int) { heard += "level " + std::to_string(level) + ". "; }});
    GameData::INSTANCE->coreData->playerLevel = 12;
    Answer(
        {R"("welcomePackageData":{"statusList":[{"packageId":3},{"packageId":3},{"packageId":4,"firstPopup":true}]})"});
    LevelUpReq request;
    request.newLv = 12;
    network->IncreasePlayerLevel(request).Then(Hear("levelup"));
    Run(1);
    EXPECT_EQ(heard, "level 12. levelup ok. ");
    EXPECT_EQ(server->log,
              (std::vector<std::string>{"lvup", "daily-shops/show", "quests/show", "orders/show"}));
    EXPECT_EQ(toJson(GameData::INSTANCE->sessionData->welcomePackFirstPopupsToShow), "[3]");

    server->log.clear();
    server->bodies.clear();
    network->SetLevelup();
    network->SetLevelup();
    network->ReviewCheck({});
    Run(2);
    EXPECT_EQ(server->log.size(), 9);  // the review, and four for each level
    EXPECT_EQ(fromJson<LevelUpReq>(server->bodies[1]).newLv, 11);
    EXPECT_EQ(fromJson<LevelUpReq>(server->bodies[2]).newLv, 12);
}

TEST_F(CallsTest, ASubscriptionFinishesCropsAndAnimalProducts) {
    struct Growth : FarmGrowth {
        std::string ripe;
        void RipenCrops() override { ripe += "crops "; }
        void RipenTrees() override { ripe += "trees "; }
    };
    Ref<Growth> growth = make<Growth>();
    provided<FarmGrowth> = growth;
    GameData& data = *GameData::INSTANCE;
    Set(data.animalList,
        R"({"items":[{"x":1,"y":1,"showcaseItems":[0]},{"x":2,"y":1,"showcaseItems":[0]}]})");
    Answer(
        {R"("animalItems":{"items":[{"x":2,"y":1,"showcaseItems":[5]},{"x":9,"y":9}]},"fieldItems":{"tileData":[{}]},
               "treeItems":{"items":null})"});
    network->AllBeCollectableItems({});
    Run(0.3f);
    provided<FarmGrowth> = nullptr;
    EXPECT_EQ(growth->ripe, "crops ");
    EXPECT_EQ(data.animalList->items.size(), 2);
    EXPECT_EQ(data.animalList->items[0]->showcaseItems[0], 0);
    EXPECT_EQ(data.animalList->items[1]->showcaseItems[0], 5);
}

TEST_F(CallsTest, TheSecondBarnAndTheFirstFruitBarAreReported) {
    struct Counter : Attribution {
        int barns = 0, fruitBars = 0;
        void SendBuiltSecondCawBarnEvent() override { ++barns; }
        void SendBuiltFruitBarEvent() override { ++fruitBars; }
    };
    Ref<Counter> counter = make<Counter>();
    provided<Attribution> = counter;
    DecoHolder::Install(
        fromJson<Ref<DecoHolder>>(R"({"rows":[{"id":1030100,"enabled":true,"arrange_rank":1}]})"));
    for (int placed = 1; placed <= 3; ++placed) {
        GameData::INSTANCE->tileData->tileData.add(make<TileData>(1030100, placed, 0, 0));
        network->CompleteBuildFacility({}, 1030100);
        Run(0.2f);
        EXPECT_EQ(counter->barns, placed >= 2);
    }
    network->SetOfflineMode();
    network->CompleteBuildFacility({}, 1040200);
    network->CompleteBuildFacility({}, 1040300);
    EXPECT_EQ(counter->fruitBars, 1);
    provided<Attribution> = nullptr;
}
