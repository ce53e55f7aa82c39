#include "FarmPlay.h"
#include "core/EventList.h"
#include "core/UserDataManager.h"
#include "core/tables/ProductionItemHolder.h"
#include "engine/robot/Eye.h"
#include "engine/scene/Engine.h"
#include "farm/decos/CropDecoObject.h"
#include "farm/decos/TreeDecoObject.h"
#include "farm/grid/IsoGrid.h"

static constexpr int FIELD = 1010100, STRAWBERRY = 10101, CHERRY = 1020200, CHAIR = 4000200;

class FarmTouchTest : public FarmPlay {
protected:
    void SetUp() override {
        FarmPlay::SetUp();
        UserDataManager::GetTileDataList().clear();
    }
    void PlaceFields(int count) {
        for (int i = 0; i < count; ++i) Place(FIELD, 48 + 2 * i, 50);
        Open();
    }
    CropDecoObject& Field(int index) const {
        return *DecoAt({48 + 2 * index, 50})->object.get<CropDecoObject>();
    }
    void Ripen(int count) {
        for (int i = 0; i < count; ++i) {
            Field(i).CreateCrop(STRAWBERRY);
            Field(i).JustShorteningCropTime();
        }
        Engine::run(0.1f);
    }
    bool IsIdle() const { return farm->CompareMode(FarmMode::NONE); }
};

TEST_F(FarmTouchTest, AFieldIsPlantedGrowsAndIsHarvestedByAPress) {
    PlaceFields(1);
    Tap(Cell{48, 50});
    Click("Seed10101");
    EXPECT_EQ(Field(0).GetCropId(), STRAWBERRY);
    EXPECT_TRUE(IsIdle());
    Engine::run(0.1f);
    Tap(Cell{49, 51});
    EXPECT_TRUE(existsActive("GrowthPanel"));
    Tap(Cell{55, 45});  // beside everything
    Engine::run(0.1f);
    EXPECT_FALSE(existsActive("GrowthPanel"));
    EXPECT_FALSE(existsActive("SelectTile"));

    Field(0).JustShorteningCropTime();
    Engine::run(0.1f);
    Finger(0, OnScreen({48, 50}), true);
    EXPECT_EQ(UserDataManager::GetItemCount(STRAWBERRY), 1);
    Lift(0);
    EXPECT_TRUE(IsIdle());
    EXPECT_FALSE(existsActive("SeedPanel"));
}

TEST_F(FarmTouchTest, AFingerHarvestsWhatItSweepsOverAndTheQuestsHearLater) {
    PlaceFields(4);
    Ripen(4);
    int events = 0;
    EventList::instance->QuestEvent->RegisterListener({farm, [&](int, int, int) { ++events; }});
    Vec2 before = camera->object.world(), from = OnScreen({48, 50}), to = OnScreen({55, 50});
    Finger(0, from, true);
    for (int i = 1; i <= 30; ++i) Finger(0, from + (to - from) * (float(i) / 30), true);
    EXPECT_EQ(UserDataManager::GetItemCount(STRAWBERRY), 4);
    EXPECT_EQ(events, 0);
    EXPECT_EQ(camera->object.world(), before);
    Lift(0);
    EXPECT_EQ(events, 12);
    EXPECT_TRUE(IsIdle());
}

TEST_F(FarmTouchTest, AFullWarehouseHarvestsNothing) {
    PlaceFields(1);
    Ripen(1);
    UserDataManager::AddItem(STRAWBERRY, UserDataManager::GetWarehouseCapacity(true), false);
    int before = UserDataManager::GetItemCount(STRAWBERRY);
    Tap(Cell{48, 50});
    EXPECT_EQ(UserDataManager::GetItemCount(STRAWBERRY), before);
    EXPECT_TRUE(Field(0).CanHarvest());
    EXPECT_TRUE(IsIdle());
}

TEST_F(FarmTouchTest, ARipeTreeOffersItsFruit) {
    Place(CHERRY, 50, 50);
    Open();
    auto tree = DecoAt({50, 50})->object.get<TreeDecoObject>();
    tree->JustShorteningStartTime();
    Engine::run(0.1f);
    Tap(Cell{50, 50});
    Click("TreeHarvestPanel");
    EXPECT_GT(UserDataManager::GetItemCount(tree->GetCreateItemId()), 0);
    EXPECT_FALSE(tree->CanHarvest());
    EXPECT_TRUE(IsIdle());
    Engine::run(0.1f);
    Tap(Cell{50, 50});
    EXPECT_TRUE(existsActive("GrowthPanel"));
}

TEST_F(FarmTouchTest, AnotherFingerEndsALongPressAndTouchesNothingItself) {
    Place(CHAIR, 50, 50);
    Open();
    Finger(0, OnScreen({50, 50}), true);
    Engine::run(0.8f);
    EXPECT_TRUE(existsActive("LongTouchGauge"));
    Finger(1, {100, 100}, true);
    EXPECT_FALSE(existsActive("LongTouchGauge"));
    Engine::run(1.5f);
    EXPECT_TRUE(IsIdle());
    Lift(1);
    Lift(0);
}
