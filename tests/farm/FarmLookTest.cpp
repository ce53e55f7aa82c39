#include "FarmStage.h"
#include "farm/GridController.h"
#include "farm/IsoGrid.h"

class FarmLookTest : public FarmStage {};

TEST_F(FarmLookTest, TheFirstFarm) {
    Build();
    Look(IsoGrid::ToWorld({51, 51}), 640);
    Shoot("farm");
    Look(IsoGrid::ToWorld({51, 51}), 2400);
    Shoot("farm_far");
}
