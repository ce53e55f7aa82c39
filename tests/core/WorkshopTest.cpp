#include "PlayerTest.h"
#include "core/CommonUtil.h"
#include "core/Workshop.h"
#include "core/records/Boost.h"
#include "core/records/ProductionFacilityEntity.h"
#include "core/records/SpecialItemStatusEntity.h"
#include "core/tables/FoodFunctionUpgradeHolder.h"
#include "core/tables/FunctionArrangeConditionHolder.h"
#include "core/tables/ItemHolder.h"
#include "core/tables/ProductionBaseHolder.h"
#include "core/tables/ProductionItemHolder.h"
#include "core/tables/SettingHolder.h"

using U = UserDataManager;

namespace {

constexpr int BARN = 100, KITCHEN = 200, A = 1, B = 2, C = 3, MILK = 9;

struct WorkshopTest : PlayerTest {
    void SetUp() override {
        PlayerTest::SetUp();
        Install<SettingHolder>(R"({"key":"function_init_open_slot","value":3})");
        Install<ProductionBaseHolder>(
            R"({"id":100,"type":3,"price_slot3":300,"price_slot4":1500,"price_slot5":6000,"price_slot6":15000},
               {"id":200,"type":4,"price_slot3":5,"price_slot4":10,"price_slot5":20,"price_slot6":30})");
        Install<ItemHolder>(R"({"id":1,"enabled":true,"type":1},{"id":2,"enabled":true,"type":1},
            {"id":3,"enabled":true,"type":1},{"id":9,"enabled":true,"type":1})");
        Install<ProductionItemHolder>(
            R"({"id":1,"deco_id":200,"unlock_lv":1,"time":600},{"id":2,"deco_id":200,"unlock_lv":1,"time":60},
               {"id":3,"deco_id":200,"unlock_lv":1,"time":30},{"id":9,"deco_id":100,"unlock_lv":1,"time":180})");
    }

    // "1:0-100 2:100-160 - | 5 6": what is in the slots, and what is ready.
    static std::string Seen(const Workshop& workshop) {
        std::string seen;
        for (const Ref<ProductionSlot>& slot : workshop.record->slots)
            seen += slot->itemID ? std::to_string(slot->itemID) + ":" + std::to_string(slot->startTime) +
                                       "-" + std::to_string(slot->endTime) + " "
                                 : "- ";
        seen += "|";
        for (int item : workshop.record->showcaseItems)
            if (item) seen += " " + std::to_string(item);
        return seen;
    }
    static Workshop Kitchen(List<ProductionSlot> slots) {
        Workshop kitchen = Workshop::Own(KITCHEN, 4, 5);
        for (int i = 0; i < slots.size(); ++i) *kitchen.record->slots[i] = slots[i];
        return kitchen;
    }
};

TEST_F(WorkshopTest, AFacilityGetsItsRecordWhenItIsFirstAskedFor) {
    EXPECT_EQ(Seen(Workshop::Own(KITCHEN, 4, 5)), "- - - |");
    EXPECT_EQ(Seen(Workshop::Own(BARN, 6, 5)), "- - |");
    Workshop::Own(KITCHEN, 4, 5);
    EXPECT_EQ(U::GetProductionKitchenItemList().size(), 1);
    EXPECT_EQ(U::GetProductionAnimalItemList()[0]->showcaseItems.size(), 6);
}

TEST_F(WorkshopTest, FinishedDishesLieInTheirOrderAndTheOthersMoveUp) {
    Workshop kitchen = Kitchen({{100, A, 0}, {250, B, 100}, {400, C, 250}});
    EXPECT_EQ(kitchen.NextEnd(), 100);
    EXPECT_EQ(kitchen.Settle(100).size(), 0) << "at its very end a dish isn't ready";
    EXPECT_EQ(kitchen.Settle(101).size(), 1);
    EXPECT_EQ(Seen(kitchen), "2:100-250 3:250-400 - | 1");
    EXPECT_EQ(kitchen.Settle(500).size(), 2) << "after a long absence all are ready";
    EXPECT_EQ(Seen(kitchen), "- - - | 1 2 3");
}

TEST_F(WorkshopTest, ANewDishNeverOverwritesOneBehindAnEmptySlot) {
    Workshop kitchen = Kitchen({{}, {160, B, 100}, {}});
    kitchen.Cook(*ProductionItemHolder::INSTANCE->FindById(C), 120);
    EXPECT_EQ(Seen(kitchen), "2:100-160 3:160-30160 - |");
}

TEST_F(WorkshopTest, HurryingADishLetsTheOthersBeginAtOnce) {
    Workshop kitchen = Kitchen({{100, A, 0}, {160, B, 100}, {190, C, 160}});
    kitchen.FinishSlot(0, 50);
    kitchen.Settle(50);
    EXPECT_EQ(Seen(kitchen), "2:50-110 3:110-140 - | 1");
}

TEST_F(WorkshopTest, AnimalsWorkSideBySideAndWaitForRoom) {
    Workshop barn = Workshop::Own(BARN, 4, 5);
    barn.Feed(1, 1000);
    EXPECT_EQ(Seen(barn), "- 9:1000-181000 |");
    for (int& item : barn.record->showcaseItems) item = MILK;
    EXPECT_FALSE(barn.HasRoom(0));
    EXPECT_EQ(barn.Settle(200000).size(), 0);
    barn.TakeFromShowcase({2});
    EXPECT_EQ(barn.Settle(200000)[0].slot, 1);
    EXPECT_EQ(barn.FinishedGoods(), 6);
}

TEST_F(WorkshopTest, GoodsMoveUpWhenOthersAreTakenFromTheShowcase) {
    Workshop kitchen = Kitchen({});
    for (int i = 0; i < 4; ++i) kitchen.record->showcaseItems[i] = 5 + i;
    kitchen.TakeFromShowcase({2, 0});
    EXPECT_EQ(Seen(kitchen), "- - - | 6 8");
}

TEST_F(WorkshopTest, GradesAndBoostsMakeKitchensFaster) {
    Install<FunctionArrangeConditionHolder>(R"({"id":1,"deco_id":200,"base_deco_id":200})");
    Install<FoodFunctionUpgradeHolder>(R"({"id":1,"enabled":true,"time_bonus":10})");
    auto dish = ProductionItemHolder::INSTANCE->FindById(A);
    auto milk = ProductionItemHolder::INSTANCE->FindById(MILK);
    Workshop kitchen = Workshop::Own(KITCHEN, 4, 5), barn = Workshop::Own(BARN, 6, 5);
    std::int64_t now = CommonUtil::DeviceTime();
    EXPECT_EQ(kitchen.TimeFor(*dish, now), 600000);
    auto facility =
        GameData::INSTANCE->facilityList->productionFacilities.add(make<ProductionFacilityData>());
    facility->decoId = KITCHEN;
    facility->grade = 1;
    EXPECT_EQ(kitchen.TimeFor(*dish, now), 540000);
    int pan = int(Boost::FAST_KITCHENS);
    U::GetSpecialItemStatus().set(pan, make<SpecialItemStatus>(now + 60000, pan, now));
    EXPECT_EQ(kitchen.TimeFor(*dish, now), 270000);
    EXPECT_EQ(kitchen.TimeFor(*dish, now + 60000), 540000) << "the boost has ended";
    EXPECT_EQ(barn.TimeFor(*milk, now), 180000);
}

TEST_F(WorkshopTest, EachFurtherSlotHasItsPriceUntilThereAreAll) {
    std::string prices;
    for (int deco : {BARN, KITCHEN})
        for (Workshop shop = Workshop::Own(deco, deco, 0); !shop.HasAllSlots(); shop.AddSlot())
            prices += std::to_string(shop.PriceOfNextSlot()) + " ";
    EXPECT_EQ(prices, "300 1500 6000 15000 5 10 20 30 ");
}

}  // namespace

TEST_F(WorkshopTest, RemovedGoodsTakeNoPlaceUntilTheTablesHaveThemAgain) {
    constexpr int GONE = 7;
    List<int> showcase = Workshop::Own(KITCHEN, 4, 5).record->showcaseItems;
    for (int place = 0; place < showcase.size(); ++place) showcase[place] = place % 2 ? GONE : A;
    Workshop kitchen = Workshop::Own(KITCHEN, 4, 5);
    EXPECT_EQ(Seen(kitchen), "- - - | 1 1 1 1");
    EXPECT_TRUE(kitchen.HasRoom(3));
    Install<ItemHolder>(R"({"id":1,"enabled":true,"type":1},{"id":7,"enabled":true,"type":1})");
    Install<ProductionItemHolder>(R"({"id":1,"deco_id":200},{"id":7,"deco_id":200})");
    EXPECT_EQ(Seen(Workshop::Own(KITCHEN, 4, 5)), "- - - | 1 1 1 1 7 7 7");
}
