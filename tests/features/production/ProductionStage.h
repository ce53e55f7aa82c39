#pragma once

#include "GameStage.h"
#include "core/Workshop.h"
#include "engine/draw/Camera.h"
#include "engine/robot/Eye.h"
#include "farm/decos/DecoObject.h"
#include "farm/grid/GridController.h"

// A farm with a bakery and the barn of every new player.
class ProductionStage : public GameStage {
protected:
    static constexpr int BAKERY = 1040400, BARN = 1030100, WHEAT = 10103, BREAD = 40401, MILK = 30101;
    static constexpr Cell AT_BAKERY{57, 57}, AT_BARN{55, 43};

    // `more` goes into the player's beginning: R"("jewels": 10)".
    void OpenFarm(const std::string& more, Lang language = Lang::EN) {
        Open(R"({"level": 12, "tiles": [{"decoId": 1040400, "x": 57, "y": 57, "cropId": -1}], )" + more + "}",
             language);
    }
    void OpenFacility(Cell cell) {
        const GridController& farm = *GridController::Instance;
        auto building = farm.GetDecoFromGrid(cell);
        ASSERT_TRUE(building);
        farm.object.below<Camera>()->object.moveWorld(building->object.world());
        Run(0.1f);
        Tap(screenPlace(building->object));
        EXPECT_TRUE(WaitFor([] { return existsActive("ProductionPopup/CompleateArea"); }));
        Run(0.5f);
    }
    static Workshop Bakery() { return Workshop::Own(BAKERY, AT_BAKERY.x, AT_BAKERY.y); }
    static Workshop Barn() { return Workshop::Own(BARN, AT_BARN.x, AT_BARN.y); }
    void PassAndSee(int seconds) {
        Pass(seconds);
        Run(0.1f);
    }
};
