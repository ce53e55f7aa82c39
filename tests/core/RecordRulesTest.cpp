#include <climits>

#include "PlayerTest.h"
#include "core/CommonUtil.h"
#include "core/records/DockData.h"
#include "core/records/LimitedShopEntity.h"
#include "core/records/LinksEntity.h"
#include "core/records/LocalSaveData.h"
#include "core/records/LotteryData.h"
#include "core/records/OrderEntity.h"
#include "core/records/PresentEntity.h"
#include "core/records/QuestEntity.h"
#include "core/records/RewardVideosEntity.h"
#include "core/records/SecretGardenData.h"
#include "core/records/SubscriptionData.h"
#include "core/services/DeviceInfo.h"
#include "core/tables/BoxHolder.h"
#include "core/tables/FunctionArrangeConditionHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/QuestHolder.h"
#include "core/tables/SecretFlowerGrowthHolder.h"
#include "core/tables/SecretFlowerHolder.h"
#include "core/tables/SettingHolder.h"

using RecordRules = PlayerTest;

static constexpr std::int64_t HOUR = 3600000, DAY = 24 * HOUR;

TEST_F(RecordRules, ADeliveryEndsAfterItsLastMoment) {
    PresentBox box;
    EXPECT_FALSE(box.HasDeliveryStarted() || box.IsTimeInFuture() || box.HasDeliveryEnded());
    box.SetAbsoluteUnlockTime(CommonUtil::DeviceTime());
    EXPECT_TRUE(box.HasDeliveryStarted() && box.IsTimeInFuture());
    box.unlockEndTime -= 1;
    EXPECT_TRUE(box.HasDeliveryEnded());
    Install<BoxHolder>(R"({"id":3,"hour":1000})");  // more milliseconds than an int holds
    box.boxId = 3;
    box.SetUnlockTimeFromStaticData();
    EXPECT_EQ(box.unlockEndTime - box.unlockStartTime, 1000 * HOUR);
}

TEST_F(RecordRules, AnOrderIsOpenInItsLastSecond) {
    OrderData order;
    for (auto [left, seconds] : {std::pair(1999, 1), {999, 0}, {0, 0}, {-999, 0}, {-1000, -1}}) {
        order.unlockEndTime = CommonUtil::DeviceTime() + left;
        EXPECT_EQ(order.CalcSecondsToUnlock(), seconds) << left;
        EXPECT_EQ(order.CheckUnlocked(), seconds <= 0) << left;
    }
}

TEST_F(RecordRules, AQuestCountsOnlyItsTypeOfEventAndItsGoods) {
    Install<QuestHolder>(R"({"id":1,"enabled":true,"type":3,"required_id":7,"required_num":5},
                            {"id":2,"enabled":true,"type":2,"required_id":50,"required_num":5})");
    Install<FunctionArrangeConditionHolder>(R"({"id":1,"deco_id":51,"base_deco_id":50})");
    QuestData quest;
    quest.id = 1;
    bool done;
    struct Case {
        QuestType type;
        int code, amount;
        bool counts, completes;
    };
    for (Case c : {Case{QuestType::ITEM_SPECIFIC, 8, 1, false, false},
                   {QuestType::ITEM_ALL, 7, 1, false, false},
                   {QuestType::ITEM_SPECIFIC, 7, 4, true, false},
                   {QuestType::ITEM_SPECIFIC, 7, 1, true, true},
                   {QuestType::ITEM_SPECIFIC, 7, 1, false, false}}) {
        EXPECT_EQ(quest.OnQuestEvent(c.type, c.code, c.amount, done), c.counts)
            << int(c.type) << " " << c.code;
        EXPECT_EQ(done, c.completes) << int(c.type) << " " << c.code;
    }
    quest = {.id = 2};
    EXPECT_TRUE(quest.OnQuestEvent(QuestType::ITEM_FACILITY, 51, 1, done));  // a variant of the facility
    quest.unlockEndTime = CommonUtil::DeviceTime() + 1;
    EXPECT_FALSE(quest.OnQuestEvent(QuestType::ITEM_FACILITY, 50, 1, done));  // the quest has not begun yet
    quest = {.id = 99};
    EXPECT_FALSE(quest.OnQuestEvent(QuestType::ITEM_ALL, 0, 1, done));
    EXPECT_FALSE(quest.IsVideoQuest());
}

TEST_F(RecordRules, VideosAreCountedByTheHour) {
    RewardVideosEntity videos;
    videos.enabled = true;
    auto can = [&](RewardVideoType type, std::int64_t now) { return videos.CanWatchVideo(type, now); };
    EXPECT_TRUE(can(RewardVideoType::DOCK_LOAD, 0));
    EXPECT_FALSE(can(RewardVideoType::ORDER_SHORTEN, 0));  // the server has sent no counter
    EXPECT_FALSE(can(RewardVideoType::INVALID, 0));
    EXPECT_FALSE(can(RewardVideoType(12), 0));
    videos.orderShorten = make<RewardVideoCountLimit>(DAY, 0);
    videos.AddToCount(RewardVideoType::ORDER_SHORTEN, DAY);
    EXPECT_TRUE(can(RewardVideoType::ORDER_SHORTEN, DAY));
    videos.AddToCount(RewardVideoType::ORDER_SHORTEN, DAY + HOUR);
    EXPECT_FALSE(can(RewardVideoType::ORDER_SHORTEN, DAY + HOUR));
    EXPECT_TRUE(can(RewardVideoType::ORDER_SHORTEN, DAY + HOUR + 1));
    videos.AddToCount(RewardVideoType::ORDER_SHORTEN, DAY + HOUR + 1);
    EXPECT_EQ(videos.orderShorten->count, 1);
    videos.enabled = false;
    EXPECT_FALSE(can(RewardVideoType::ORDER_SHORTEN, DAY + HOUR + 1));
}

TEST_F(RecordRules, AddressesFollowPlatformAndLanguage) {
    struct Phone : DeviceInfo {
        Platform OS() const override { return Platform::iOS; }
    };
    LinkOS link;
    EXPECT_EQ(link.GetURL(), "");
    link.linux = make<LinkLocalized>("ja", "en", "zh");
    link.ios = make<LinkLocalized>("ios ja", "ios en", "ios zh");
    EXPECT_EQ(link.GetURL(), "en");
    GameData::INSTANCE->localSaveData->lang = Lang::ZH_TW;
    provided<DeviceInfo> = make<Phone>();
    EXPECT_EQ(link.GetURL(), "ios zh");
    provided<DeviceInfo> = nullptr;
}

TEST_F(RecordRules, APackCanBeBoughtUpToItsLimit) {
    LimitedShopItemGroup pack;
    pack.availableCount = 1;
    EXPECT_EQ(pack.GetRemainingPurchaseCount(), 1);
    pack.IncreasePurchaseCount();
    EXPECT_TRUE(pack.IsPurchaseToLimit());
    pack.IncreasePurchaseCount();
    EXPECT_EQ(pack.GetRemainingPurchaseCount(), 0);
}

TEST_F(RecordRules, AShipAsksForHelpOnce) {
    Install<ProductionItemHolder>(R"({"id":1,"order_xp":5,"order_coin":20})");
    DockData dock;
    auto ship = make<Ship>();
    for (int i : {0, 1, 2}) {
        auto item = make<ShipItem>();
        item->index = i;
        item->itemId = i + 1;
        item->itemCount = 3;
        ship->items.add(item);
    }
    dock.ReplaceShip(ship);  // its index is the number of ships, so it is added
    EXPECT_EQ(dock.ships.size(), 1);
    EXPECT_EQ(ship->items[0]->CalculateXpYielded(), 75);
    EXPECT_EQ(ship->items[1]->CalculateXpYielded(), 0);

    ship->SetHelpRequested(1);
    EXPECT_TRUE(ship->IsHelping());
    EXPECT_EQ(dock.GetExistsHelpingShipItemIDs()[0], 2);
    EXPECT_FALSE(ship->CanWatchVideo(1));
    EXPECT_TRUE(ship->CanWatchVideo(0));
    ship->items[0]->SetLoadedVideoWatched();
    EXPECT_FALSE(ship->CanWatchVideo(2));
    ship->SetLoaded(1);  // the owner has filled it alone
    EXPECT_FALSE(ship->IsHelping());
    EXPECT_EQ(ship->GetHelpRequestedItemID(), 0);

    auto far = make<Ship>();
    far->index = 5;
    EXPECT_THROW(dock.ReplaceShip(far), Error);
    EXPECT_EQ(dock.ships.size(), 1);
}

TEST_F(RecordRules, CompartmentsShowWhoFilledThem) {
    using S = DockCompartmentState;
    struct Case {
        bool loaded, thanked, requested, completed;
        S own, visited;
    };
    for (Case c : {Case{true, true, false, false, S::HELPED_THANKS, S::HELPED_THANKS},
                   {true, false, true, true, S::PACKED_NOT_ANIMATION_HELP, S::PACKED_NOT_ANIMATION_HELP},
                   {true, false, false, false, S::PACKED_NOT_ANIMATION, S::PACKED_NOT_ANIMATION},
                   {false, false, false, true, S::NOT_PACKED_NO_HELP, S::NOT_PACKED_NO_HELP},
                   {false, false, true, false, S::NOT_PACKED_PLEASE_HELP, S::NOT_PACKED_PLEASE_HELP},
                   {false, false, true, true, S::HELPED_NOT_THANKS, S::PACKED_NOT_ANIMATION_HELP}}) {
        SCOPED_TRACE(testing::Message() << "loaded " << c.loaded << ", thanked " << c.thanked
                                        << ", requested " << c.requested << ", completed " << c.completed);
        ShipItem item;
        item.loaded = c.loaded;
        item.helpRewardSent = c.thanked;
        item.helpRequested = c.requested;
        item.helpCompleted = c.completed;
        EXPECT_EQ(item.GetCompartmentState(false), c.own);
        EXPECT_EQ(item.GetCompartmentState(true), c.visited);
    }
}

TEST_F(RecordRules, AFlowerbedCountsItsActionsInDays) {
    Install<SettingHolder>(R"({"key":"secret_field_actions_per_24h","value":4})");
    Install<SecretFlowerHolder>(R"({"id":1,"deco_id":20},{"id":2,"is_final_form":true,"deco_id":22})");
    Install<SecretFlowerGrowthHolder>(R"({"id":10,"secret_flower_id":1},{"id":11,"secret_flower_id":2})");
    SecretGarden bed;
    EXPECT_FALSE(bed.IsReadyToStepup(DAY) || bed.CanBeHarvested());
    EXPECT_EQ(bed.GetGrowingUpDecoId(), 0);
    bed.plantedAt = 10 * DAY;
    bed.flowerGrowthID = 10;
    bed.nextGrowthAt = 12 * DAY + 1;
    EXPECT_EQ(bed.GetActionCount(10 * DAY), 4);
    bed.lastActionAt = 10 * DAY + 5;
    bed.action = 1;
    EXPECT_EQ(bed.GetActionCount(11 * DAY - 1), 1);
    EXPECT_EQ(bed.GetActionCount(11 * DAY), 4);
    EXPECT_EQ(bed.GetMaxActionCountUntilNextStepup(10 * DAY + 6), 1 + 2 * 4);
    bed.nextGrowthAt = 11 * DAY;
    EXPECT_EQ(bed.GetMaxActionCountUntilNextStepup(10 * DAY + 6), 1);
    bed.action = -1;
    EXPECT_EQ(bed.GetMaxActionCountUntilNextStepup(10 * DAY + 6), 0);
    EXPECT_FALSE(bed.IsReadyToStepup(11 * DAY - 1));
    EXPECT_TRUE(bed.IsReadyToStepup(11 * DAY));
    bed.flowerGrowthID = 11;
    EXPECT_FALSE(bed.IsReadyToStepup(11 * DAY));
    EXPECT_TRUE(bed.CanBeHarvested());
    EXPECT_EQ(bed.GetGrowingUpDecoId(), 22);
}

TEST_F(RecordRules, TheLuckyBagsWeekAndTheDayOfCloversBeginAtTheirHour) {
    constexpr std::int64_t TUESDAY_15 = 1767711600000;  // 2026-01-06 15:00 UTC, midnight in Japan
    EXPECT_EQ(LotteryLuckyBagHistory::CalcPeriodNumber(TUESDAY_15 - 1) + 1,
              LotteryLuckyBagHistory::CalcPeriodNumber(TUESDAY_15));
    LotteryLuckyBagHistory bag;
    bag.drawnAt = TUESDAY_15 + DAY;
    EXPECT_EQ(bag.GetPurchasePeriodStartDateMillSec(), TUESDAY_15);
    EXPECT_EQ(bag.GetPurchasePeriodDeadlineMillSec(), TUESDAY_15 + 7 * DAY - 1);

    Subscription course;
    course.lastPointReceivedAt = TUESDAY_15;
    EXPECT_FALSE(course.IsReadyToReceiveNextPoint(TUESDAY_15 + 16 * HOUR - 1));
    EXPECT_TRUE(course.IsReadyToReceiveNextPoint(TUESDAY_15 + 16 * HOUR));  // 07:00 UTC
    EXPECT_FALSE(course.IsExpired(TUESDAY_15));
}
