#include "FarmStage.h"
#include "core/UserDataManager.h"
#include "core/records/TileEntity.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"
#include "farm/decos/DecoObject.h"
#include "farm/grid/IsoGrid.h"
#include "farm/grid/VisitedFarmRecords.h"

using User = UserDataManager;

// Farms whose records aren't as they should be.
class LoadTest : public FarmStage {
protected:
    static constexpr int ROSE = 3001200, FIELD = 1010100, HOUSE = 2000210;
    void SetUp() override {
        FarmStage::SetUp();
        User::GetTileDataList().clear();
    }
};

TEST_F(LoadTest, OfTwoRecordsForACellTheFirstStays) {
    for (int i = 0; i < 3; ++i) Place(ROSE, 50, 52);
    Ref<TileData> first = User::GetTileDataList()[0];
    Build();
    EXPECT_EQ(grid->GetTileList().size(), 1);
    ASSERT_EQ(User::GetTileDataList().size(), 1);
    EXPECT_EQ(User::GetTileDataList()[0], first);
    EXPECT_EQ(User::GetDecoCount(ROSE), 2);
    EXPECT_TRUE(TakeComplaint("no room at 50, 52") && TakeComplaint("no room at 50, 52"));

    Handle<DecoObject> rose = grid->GetDecoFromGrid({50, 52});  // the remaining one can be moved
    EXPECT_TRUE(rose->SetWorldPositionFromGrid({51, 53}));
    ASSERT_TRUE(grid->CanChangeMoveDecoTile(*rose));
    grid->MoveDecoTileChange(rose);
    EXPECT_EQ(User::GetTileDataList().size(), 1);
    EXPECT_EQ(User::GetTileDataList()[0]->x, 51);
    EXPECT_FALSE(grid->GetTile({50, 52}));
}

TEST_F(LoadTest, OverlappingDecosArePutAwayButNeverFields) {
    Place(HOUSE, 50, 50);
    Place(ROSE, 51, 51);  // inside the house, and later
    Place(ROSE, 46, 46);  // under a field
    Place(FIELD, 45, 45);
    Place(FIELD, 46, 46 - 1);  // overlaps the other field
    Place(ROSE, 20, 20);       // on locked land
    Place(ROSE, 55, 55);
    Build();
    EXPECT_TRUE(grid->IsTileInitialized());
    EXPECT_EQ(User::GetDecoCount(ROSE), 3);
    EXPECT_EQ(User::GetDecoCount(FIELD), 0);
    EXPECT_EQ(grid->GetTileList().size(), 4);
    EXPECT_EQ(User::GetTileDataList().size(), 4);
    EXPECT_TRUE(TakeComplaint("51, 51") && TakeComplaint("46, 46") && TakeComplaint("20, 20"));
}

TEST_F(LoadTest, RecordsOfUnknownDecosAndPlacesAreSkipped) {
    Place(123456, 50, 50);
    Place(ROSE, 50, 50);
    Place(ROSE, 900, -7);
    Build();
    EXPECT_TRUE(grid->IsTileInitialized());
    EXPECT_TRUE(TakeComplaint("MISSING DECO ID : 123456"));
    ASSERT_TRUE(grid->GetDecoFromGrid({50, 50}));
    EXPECT_TRUE(TakeComplaint("900, -7"));
    EXPECT_EQ(User::GetDecoCount(ROSE), 1);  // the sea there can't be unlocked
    EXPECT_FALSE(grid->IsEnterTile({50, 50}));
    EXPECT_TRUE(grid->IsEnterTile({50, 51}));
}

TEST_F(LoadTest, AVariantThatIsPutAwayJoinsTheStockOfItsOriginal) {
    constexpr int TULIP = 3000200, HYACINTH = 3000201;  // a variant of it
    Place(HYACINTH, 50, 50);
    Build();
    grid->PutAwayDeco(grid->GetDecoFromGrid({50, 50}));
    EXPECT_EQ(User::GetDecoCount(TULIP), 1);
    EXPECT_EQ(User::GetTileDataList().size(), 0);
    EXPECT_FALSE(grid->GetDecoFromGrid({50, 50}));
}

// A friend's farm has its own decos, crops and trees, and nothing there changes the player's.
TEST_F(LoadTest, AFriendsFarmIsShownByTheSameCode) {
    constexpr int TREE = 1020100;
    struct Friend : VisitedFarmRecords {
        List<Ref<TileData>> Tiles() const override { return tiles; }
        bool IsExpanded(int) const override { return true; }
        int BackgroundId() const override { return 3; }
        List<Ref<TileData>> tiles;
    };
    Ref<Friend> records = make<Friend>();
    for (int x = 44; x < 56; x += 2) records->tiles.add(make<TileData>(FIELD, x, 50, 10101));
    records->tiles.add(make<TileData>(TREE, 50, 54, -1));
    records->tiles.add(make<TileData>(Deco::ID_HOME, 50, 45, -1));
    records->tiles.add(make<TileData>(ROSE, 50, 50, -1));  // under a field
    grid = instantiate(findTemplate("VisitedFarm")->get<GridController>(), {},
                       [&](Object& farm) { farm.get<GridController>()->SetRecords(records); });
    camera = newObject("camera")->add<Camera>();
    Engine::run(1);
    Look(IsoGrid::ToWorld({50, 50}), 640);
    Shoot("farm_friend");
    EXPECT_EQ(grid->GetTileList().size(), 8);
    EXPECT_TRUE(grid->GetDecoFromGrid({50, 54}));
    EXPECT_FALSE(GridController::Instance);
    EXPECT_EQ(User::GetDecoCount(ROSE), 0);
    EXPECT_EQ(User::GetTileDataList().size(), 0);
    EXPECT_FALSE(User::GetProductionTreeData(50, 54));
    EXPECT_TRUE(TakeComplaint("50, 50"));

    int count = grid->decoObjects->childCount();  // the next friend's farm takes its place
    grid->Load(records);
    Engine::run(0.1f);
    EXPECT_EQ(grid->decoObjects->childCount(), count);
    EXPECT_TRUE(TakeComplaint("50, 50"));
}
