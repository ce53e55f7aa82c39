#include "FarmStage.h"
#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/CoreEntity.h"
#include "core/records/TileEntity.h"
#include "engine/scene/Engine.h"
#include "farm/decos/CropDecoObject.h"
#include "farm/decos/ProductionDecoObject.h"
#include "farm/grid/GridLines.h"
#include "farm/grid/IsoGrid.h"

// Pictures to look at after a change: build/shots/farm….png.
class FarmLookTest : public FarmStage {
protected:
    // Open land around the home.
    void OpenLand(int from, int to) {
        for (int y = from; y < to; y += 5)
            for (int x = from; x < to; x += 5)
                UserDataManager::SetExpansionId(CommonUtil::GetExpansionId(x, y));
    }
    void Plant(int x, int y, int cropId, int secondsLeft) {
        Place(1010100, x, y);
        Ref<TileData> tile =
            UserDataManager::GetTileDataList()[UserDataManager::GetTileDataList().size() - 1];
        tile->cropId = cropId;
        tile->cropTime = CommonUtil::DeviceTime() + secondsLeft * 1000;
    }
};

TEST_F(FarmLookTest, TheFirstFarm) {
    Build();
    Look(IsoGrid::ToWorld({51, 51}), 640);
    Shoot("farm");
    Look(IsoGrid::ToWorld({51, 51}), 2400);
    Shoot("farm_far");
    Look(IsoGrid::ToWorld({80, 45}), 640);
    Engine::run(2);
    Shoot("farm_sea");
}

TEST_F(FarmLookTest, EachScenery) {
    Build();
    grid->SetGridHide(false);
    for (int scenery : {2, 4, 3}) {
        GameData::INSTANCE->coreData->farmBackgroundID = scenery;
        grid->ChangeBackground();
        EXPECT_EQ(grid->lines->color.b > grid->lines->color.r, scenery == 4) << "white isn't seen on snow";
        Look(IsoGrid::ToWorld({51, 51}), 1100);
        Shoot("farm_scenery_" + std::to_string(scenery));
    }
}

TEST_F(FarmLookTest, AFarmAfterAMonth) {
    OpenLand(35, 70);
    int crop = 10101;
    for (int y = 57; y < 63; y += 2)
        for (int x = 44; x < 50; x += 2) Plant(x, y, crop++, x == 48 ? 2 : y == 61 ? 100000 : -1);
    for (int x = 43; x < 51; ++x) Place(5000200, x, 64);
    Place(1030200, 56, 60);
    Place(1040100, 60, 48);
    Place(1040400, 64, 48);
    Place(1020100, 52, 60);
    Place(1020500, 52, 63);
    Place(2001300, 52, 56);
    Place(4001500, 57, 57);
    Place(3000300, 50, 59);
    Place(3000600, 41, 60);
    Place(2001100, 60, 53);
    Build();
    Engine::run(3);
    Look(IsoGrid::ToWorld({51, 56}), 900);
    Shoot("farm_month");
}

TEST_F(FarmLookTest, ThingsThatHappen) {
    OpenLand(35, 70);
    Place(1030200, 45, 60);
    Place(1040400, 52, 60);
    Build();
    auto at = [&](Cell cell) -> Object& { return grid->GetDecoFromGrid(cell)->object; };
    auto barn = at({45, 60}).get<ProductionDecoObject>(), bakery = at({52, 60}).get<ProductionDecoObject>();
    barn->SetBuildTimeAndStart();
    bakery->SetBuildTimeAndStart();
    bakery->ShorteningBuildTime(0, CommonUtil::DeviceTime());
    Engine::run(1);
    at({55, 51}).get<CropDecoObject>()->CreateCrop(10104);
    at({55, 53}).get<CropDecoObject>()->CreateCrop(10101);
    grid->SetGridHide(false);
    Engine::run(0.3f);
    Look(IsoGrid::ToWorld({54, 56}), 700);
    Shoot("farm_things");
}
