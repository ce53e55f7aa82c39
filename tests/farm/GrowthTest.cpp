#include "FarmStage.h"
#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/records/ProductionTreeEntity.h"
#include "core/records/TileEntity.h"
#include "core/tables/ProductionItemHolder.h"
#include "engine/scene/Engine.h"
#include "farm/decos/CropDecoObject.h"
#include "farm/decos/ProductionDecoObject.h"
#include "farm/decos/TreeDecoObject.h"
#include "farm/services/RewardIcons.h"
#include "net/services/FarmGrowth.h"

using User = UserDataManager;

// Crops, trees and buildings in the course of time.
class GrowthTest : public FarmStage {
protected:
    static constexpr int STRAWBERRY = 10101, APPLE_TREE = 1020100;
    template <class T>
    Handle<T> At(int x, int y) const {
        return grid->GetDecoFromGrid({x, y})->object.get<T>();
    }
};

TEST_F(GrowthTest, CropsGrowInThreeStagesAndAreHarvestedOnce) {
    Build();
    auto field = At<CropDecoObject>(55, 51);
    EXPECT_FALSE(field->IsSetCrop());
    ASSERT_TRUE(field->CreateCrop(STRAWBERRY));
    EXPECT_FALSE(field->CreateCrop(STRAWBERRY));  // something grows there
    int seconds = ProductionItemHolder::INSTANCE->FindById(STRAWBERRY)->time;
    EXPECT_EQ(field->GetCropLevel(), 0);
    Engine::run(float(seconds) / 2 + 1);
    EXPECT_EQ(field->GetCropLevel(), 1);
    EXPECT_NEAR(field->GetProgressValue(), 0.5f, 0.05f);
    Engine::run(float(seconds) / 2);
    ASSERT_TRUE(field->CanHarvest());

    int before = User::GetItemCount(STRAWBERRY), xp = User::GetXp();
    field->Harvest(true);
    EXPECT_EQ(User::GetItemCount(STRAWBERRY), before + 2);
    EXPECT_EQ(User::GetXp(), xp + ProductionItemHolder::INSTANCE->FindById(STRAWBERRY)->xp);
    EXPECT_FALSE(field->CanHarvest());
    EXPECT_EQ(grid->GetTile({55, 51})->data->cropId, -1);
    EXPECT_TRUE(field->CreateCrop(STRAWBERRY));
}

TEST_F(GrowthTest, CropsKeepTheirProgressWhenTheFarmIsLoadedAndTheirFieldMoves) {
    Place(1010100, 45, 55);
    Ref<TileData> planted = User::GetTileDataList()[User::GetTileDataList().size() - 1];
    planted->cropId = STRAWBERRY;
    planted->cropTime = CommonUtil::DeviceTime() + 20000;
    Build();
    auto field = At<CropDecoObject>(45, 55);
    EXPECT_EQ(field->GetCropLevel(), 1);  // less than half is left
    EXPECT_TRUE(field->SetWorldPositionFromGrid({42, 57}));
    grid->MoveDecoTileChange(field);
    EXPECT_EQ(field->GetCropId(), STRAWBERRY);
    EXPECT_EQ(field->GetCropLevel(), 1);
    field->JustShorteningCropTime();
    Engine::run(0.1f);
    EXPECT_TRUE(field->CanHarvest());
    EXPECT_EQ(grid->GetTile({42, 57})->data->cropTime, 0);
}

// The harvest is kept, but it has no picture that could fly to a counter.
TEST_F(GrowthTest, ACropThatTheTablesLackIsHarvestedWithoutAnIcon) {
    struct Icons : RewardIcons {
        void FlyHarvest(int, int, int, Vec2) override { ++flown; }
        int flown = 0;
    };
    auto icons = make<Icons>();
    provided<RewardIcons> = icons;
    constexpr int GONE = 19999;
    Place(1010100, 45, 55);
    User::GetTileDataList()[User::GetTileDataList().size() - 1]->cropId = GONE;
    Build();
    EXPECT_TRUE(TakeComplaint("unknown crop"));
    auto field = At<CropDecoObject>(45, 55);
    field->Harvest(false);
    provided<RewardIcons> = nullptr;
    EXPECT_EQ(icons->flown, 0);
    EXPECT_EQ(User::GetItemCount(GONE), 1);
    EXPECT_TRUE(field->CreateCrop(STRAWBERRY));
}

TEST_F(GrowthTest, TreesRipenAndBeginAnew) {
    Place(APPLE_TREE, 45, 55);
    Build();
    auto tree = At<TreeDecoObject>(45, 55);
    EXPECT_TRUE(tree->CanHarvest());  // a new one is ripe
    int apples = User::GetItemCount(tree->GetCreateItemId());
    ASSERT_TRUE(tree->Harvest());
    EXPECT_EQ(User::GetItemCount(tree->GetCreateItemId()), apples + 3);
    EXPECT_EQ(tree->GetTreeLevel(), 0);

    // A tree that was ripened for jewels is still ripe when the farm is built again.
    tree->ShorteningStartTime(10, CommonUtil::DeviceTime(), 0);
    Engine::run(0.1f);
    EXPECT_TRUE(tree->CanHarvest());
    Ref<ProductionTreeData> record = User::GetProductionTreeData(45, 55);
    EXPECT_FALSE(User::CanNotHarvestTreeItem({APPLE_TREE, 45, 55}, tree->GetCreateItemId()));
    tree->Initialize();
    EXPECT_TRUE(tree->CanHarvest());

    ASSERT_TRUE(tree->Harvest());
    service<FarmGrowth>().RipenTrees();  // as a subscription does, which finishes everything at once
    Engine::run(0.1f);
    EXPECT_TRUE(tree->CanHarvest());

    tree->SetWorldPositionFromGrid({42, 57});  // its record goes with it
    grid->MoveDecoTileChange(tree);
    EXPECT_EQ(User::GetProductionTreeData(42, 57), record);
}

TEST_F(GrowthTest, AFinishedBuildingWaitsForItsTapAlsoWhenItIsMadeAnew) {
    constexpr int BAKERY = 1040400, OTHER_BAKERY = 1040401;  // a variant of it
    User::GetTileDataList().clear();
    Place(BAKERY, 45, 53);
    Build();
    auto bakery = At<ProductionDecoObject>(45, 53);
    using State = ProductionDecoObject::State;
    EXPECT_EQ(bakery->GetState(), State::Idle);
    bakery->SetBuildTimeAndStart();
    Engine::run(0.1f);
    EXPECT_EQ(bakery->GetState(), State::Build);
    bakery->ShorteningBuildTime(5, CommonUtil::DeviceTime());
    Engine::run(0.1f);
    EXPECT_EQ(bakery->GetState(), State::BuildAlready);

    Handle<DecoObject> again = grid->ObjectCreate(OTHER_BAKERY, {45, 53}, false);
    Engine::run(0.1f);
    EXPECT_EQ(again->object.get<ProductionDecoObject>()->GetState(), State::BuildAlready);
    destroy(again->object);

    bakery->TouchDeco();
    EXPECT_EQ(bakery->GetState(), State::Idle);
    EXPECT_FALSE(User::IsUnderBuild({BAKERY, 45, 53}));
}
