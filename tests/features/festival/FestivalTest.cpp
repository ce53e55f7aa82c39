#include "GameStage.h"
#include "core/CommonUtil.h"
#include "core/Workshop.h"
#include "core/records/ProdEventData.h"
#include "core/records/ProductionData.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Text.h"
#include "engine/robot/Eye.h"
#include "farm/decos/DecoObject.h"
#include "farm/grid/GridController.h"
#include "features/festival/ProdEventManager.h"

// It begins on the fifth day of an event, with a fruit bar.
class FestivalTest : public GameStage {
protected:
    void OpenFarm(const std::string& more = "", Lang language = Lang::EN) {
        Open(
            R"({"level": 12, "stories": [35], "items": {"10101": 40}, "tiles": [{"decoId": 1040200, "x": 57, "y": 57, "cropId": -1}])" +
                (more.empty() ? "" : ", " + more) + "}",
            language);
    }
    void OpenKitchen() {
        const GridController& farm = *GridController::Instance;
        auto bar = farm.GetDecoFromGrid({57, 57});
        ASSERT_TRUE(bar);
        farm.object.below<Camera>()->object.moveWorld(bar->object.world());
        Run(0.1f);
        Tap(screenPlace(bar->object));
        EXPECT_TRUE(WaitFor([] { return existsActive("ProductionPopup/CompleateArea"); }));
        Run(0.5f);
    }
    void CookAndCollect() {
        OpenKitchen();
        Drag("Product40101", "ReservationContents/Character");
        Pass(91);
        ASSERT_TRUE(WaitFor([] { return existsActive("Cell1/CompleteItem"); }));
        Tap("Cell1/CompleteItem");
        Finish();
        Tap("ProductionPopup/UiCloseButton");
        Run(0.5f);
    }
};

TEST_F(FestivalTest, WhatIsCollectedFromAKitchenBringsPoints) {
    OpenFarm();
    CookAndCollect();
    int points = ProdEventManager::GetMyPoint();
    EXPECT_GE(points, 4);
    EXPECT_TRUE(ProdEventManager::HasJoinedProdEvent());
    OpenAgain();
    EXPECT_EQ(ProdEventManager::GetMyPoint(), points) << "the server counts the same";
    EXPECT_GT(ProdEventManager::GetMyRank(), 0);
}
