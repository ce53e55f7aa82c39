#include "PlayerTest.h"
#include "core/CommonUtil.h"
#include "core/records/OrderEntity.h"
#include "core/records/ProductionData.h"
#include "core/records/ProductionFacilityEntity.h"
#include "core/records/ProductionTreeEntity.h"
#include "core/records/TileEntity.h"
#include "core/tables/ExpansionHolder.h"
#include "core/tables/FoodFunctionUpgradeHolder.h"
#include "core/tables/FunctionArrangeConditionHolder.h"
#include "core/tables/LevelHolder.h"
#include "core/tables/ProductionItemHolder.h"

using FarmState = PlayerTest;
using U = UserDataManager;

TEST_F(FarmState, ATileTakesThePlaceOfTheOneOnItsCell) {
    U::SetTile(make<TileData>(20, 1, 1));
    U::SetTile(make<TileData>(20, 2, 1));
    U::SetTile(make<TileData>(22, 1, 1));
    auto tiles = U::GetTileDataList();
    ASSERT_EQ(tiles.size(), 2);
    EXPECT_EQ(tiles[0]->decoId, 22);
    U::RemoveTile(5, 5);
    U::RemoveTile(1, 1);
    ASSERT_EQ(tiles.size(), 1);
    EXPECT_EQ(U::GetLastCropCompleteTime(), 0);
    tiles[0]->cropTime = 77;
    EXPECT_EQ(U::GetLastCropCompleteTime(), 77);
}

TEST_F(FarmState, LandGetsDearerAndNeedsHigherLevels) {
    struct Case {
        int opened, unlockLevel, cost;
    };
    for (Case c : {Case{0, 4, 1000}, {12, 4, 7000}, {13, 5, 7500}, {16, 6, 9000}}) {
        while (U::GetExpansionHash().size() < c.opened) U::SetExpansionId(U::GetExpansionHash().size());
        EXPECT_EQ(U::GetExpansionUnlockLevel(), c.unlockLevel) << c.opened;
        EXPECT_EQ(U::GetExpansionCost(), c.cost) << c.opened;
    }
    EXPECT_TRUE(U::IsExpanded(3));
    U::SetLevel(3);
    EXPECT_EQ(U::GetNowLevelNotExpansionAreaCount(), 0);
    U::SetLevel(5);
    EXPECT_EQ(U::GetNowLevelNotExpansionAreaCount(), 0);
    U::SetLevel(7);
    EXPECT_EQ(U::GetNowLevelNotExpansionAreaCount(), 6);
}

TEST_F(FarmState, TheLastLevelOpensAllThatIsLeft) {
    Install<LevelHolder>(R"({"id":5,"enabled":true},{"id":6,"enabled":true})");
    Install<ExpansionHolder>(R"({"id":1},{"id":2},{"id":3,"cant_unlock":true},{"id":4})");
    for (int id = 4; id < 40; ++id) U::SetExpansionId(id);
    U::SetLevel(5);
    EXPECT_FALSE(U::CanExpandAtLevel());
    EXPECT_EQ(U::CountAreasToExpand(), 0);
    U::SetLevel(6);
    EXPECT_TRUE(U::CanExpandAtLevel());
    EXPECT_EQ(U::CountAreasToExpand(), 2);
}

TEST_F(FarmState, ABuildingFinishedEarlyKeepsItsFirstRecord) {
    PlacedDeco barn{1030100, 5, 6};
    auto record = [&](std::int64_t end) {
        auto facility = make<ProductionFacilityData>();
        facility->decoId = barn.decoId;
        facility->x = barn.x;
        facility->y = barn.y;
        facility->buildEndTime = end;
        return facility;
    };
    auto& records = GameData::INSTANCE->facilityList->productionFacilities;
    EXPECT_FALSE(U::IsUnderBuild(barn));
    EXPECT_EQ(U::GetProductionBuildEndTime(barn), U::NO_TIME);
    U::AddProductionBuildTime(record(100));
    EXPECT_TRUE(U::IsUnderBuild(barn));
    U::ChangeProductionBuildTime(*record(60));
    EXPECT_EQ(U::GetProductionBuildEndTime(barn), 60);
    U::ChangeProductionBuildTime(barn, record(50));
    EXPECT_EQ(records.size(), 2);
    EXPECT_FALSE(U::IsUnderBuild(barn));

    U::AddProductionBuildTime(record(200));  // put away and built again on the same cell
    EXPECT_EQ(records.size(), 1);
    EXPECT_TRUE(U::IsUnderBuild(barn));
    U::ChangeBuildPosition({barn.decoId, 9, 9}, 5, 6);
    EXPECT_TRUE(U::IsUnderBuild({barn.decoId, 9, 9}));
}

TEST_F(FarmState, ProductionIsFoundByItsCell) {
    auto kitchen = make<ProductionData>();
    kitchen->x = 3;
    U::GetProductionKitchenItemList().add(kitchen);
    EXPECT_FALSE(U::IsProducingSomethingInKitchenFunc(3, 0));
    ProductionData change;
    change.x = 3;
    change.slots.add(make<ProductionSlot>(CommonUtil::DeviceTime() + 1000, 1));
    U::ChangeProductionKitchenData(change);
    EXPECT_TRUE(U::IsProducingSomethingInKitchenFunc(3, 0));
    U::ChangeProductionKitchenPosition({0, 4, 4}, 3, 0);
    EXPECT_FALSE(U::IsProducingSomethingInKitchenFunc(3, 0));
    change.slots[0]->endTime = CommonUtil::DeviceTime();
    EXPECT_FALSE(U::IsProducingSomethingInKitchenFunc(4, 4));
    U::ChangeProductionAnimalData(change);  // without a record, nothing happens
    EXPECT_EQ(U::GetProductionAnimalItemList().size(), 0);
}

TEST_F(FarmState, ShorteningATreeMovesItsStart) {
    Install<ProductionItemHolder>(R"({"id":1,"deco_id":50,"time":3000000})");  // more ms than an int holds
    PlacedDeco tree{50, 2, 2};
    U::AddProductionTree(make<ProductionTreeData>(0, 1, 0, 2, 2));
    EXPECT_FALSE(U::CanNotHarvestTreeItem(tree, 1));
    U::StartProductionTree(tree, 500);
    auto data = U::GetProductionTreeData(2, 2);
    std::int64_t ripe = U::CalculationTreeItemCompleteTime(tree, 1), end = data->endTime;
    EXPECT_EQ(ripe, data->startTime + 3000000000);
    EXPECT_TRUE(U::CanNotHarvestTreeItem(tree, 1));
    U::ShortenProductionTree(tree, 60000);
    EXPECT_EQ(U::CalculationTreeItemCompleteTime(tree, 1), ripe - 60000);
    EXPECT_EQ(data->endTime, end);
    U::EndProductionTree(tree);
    EXPECT_FALSE(U::CanNotHarvestTreeItem(tree, 1));

    data->itemId = 9;
    U::ChangeProductionTreeItemID(tree);
    EXPECT_EQ(data->itemId, 1);
    EXPECT_EQ(data->endTime, 3000000000);
}

TEST_F(FarmState, RanksBelongToTheFirstDecoOfAFamily) {
    EXPECT_EQ(U::GetDecoStockId(21), 20);
    EXPECT_EQ(U::GetDecoStockId(22), 22);
    EXPECT_EQ(U::GetDecoStockId(3000800), 3000110);  // an old id of the same deco
    EXPECT_EQ(U::GetDecoStockId(99), 99);            // has no row any more
    EXPECT_EQ(U::GetDecoOriginId(22), 20);
    EXPECT_FALSE(U::GetDecoIsRankUnlocked(20));
    U::SetDecoRank(20, 1);
    EXPECT_TRUE(U::GetDecoIsRankUnlocked(20));
    EXPECT_FALSE(U::GetDecoIsRankUnlocked(22));
    EXPECT_TRUE(U::IsOfDecoRankFamily(22, 20));
    EXPECT_TRUE(U::IsOfDecoRankFamily(99, 99));
    EXPECT_FALSE(U::IsOfDecoRankFamily(21, 20));
}

TEST_F(FarmState, AKitchensGradeRaisesThePayForItsProducts) {
    Install<FunctionArrangeConditionHolder>(
        R"({"id":1,"deco_id":50,"base_deco_id":50},{"id":2,"deco_id":51,"base_deco_id":50})");
    Install<FoodFunctionUpgradeHolder>(
        R"({"id":1,"enabled":true,"xp_bonus":5,"time_bonus":4,"coin_bonus":5},
           {"id":2,"enabled":true,"xp_bonus":10,"time_bonus":6,"coin_bonus":10})");
    Install<ProductionItemHolder>(R"({"id":1,"deco_id":50,"order_xp":7,"order_coin":33})");
    List<Ref<OrderIngredient>> order = {make<OrderIngredient>(1, 3)};
    EXPECT_EQ(U::CalcExtraGradeUpXPBonus(order), 21);
    EXPECT_EQ(U::CalcExtraGradeUpCoinBonus(order), 99);

    auto& facilities = GameData::INSTANCE->facilityList->productionFacilities;
    for (int grade : {3, 2}) {  // of several records, the last one counts
        facilities.add(make<ProductionFacilityData>());
        facilities[facilities.size() - 1]->decoId = 51;
        facilities[facilities.size() - 1]->grade = grade;
    }
    EXPECT_EQ(U::GetFunctionGrade(50), 2);
    EXPECT_EQ(U::GetFunctionGrade(20), 0);
    EXPECT_EQ(U::CalcExtraGradeUpXPBonus(order), 24);
    EXPECT_EQ(U::CalcExtraGradeUpCoinBonus(order), 113);
    EXPECT_EQ(U::CalcLengthGradeUpTimeBonus(std::int64_t(60000), 50), 6000);
    U::SetFunctionGrade(50, 1);
    EXPECT_EQ(facilities[0]->grade, 1);
}
