#include "GameStage.h"
#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/DockData.h"
#include "engine/robot/Eye.h"
#include "farm/grid/IsoGrid.h"
#include "farm/touch/FarmCameraController.h"
#include "farm/touch/FarmEvent.h"
#include "features/dock/DockBuildingManager.h"
#include "features/dock/DockManagers.h"
#include "features/dock/FarmDockBuilding.h"
#include "features/dock/FarmShip.h"

class DockOnFarmTest : public GameStage {
protected:
    void OpenAt(const std::string& beginning, Lang language = Lang::EN) {
        Open(beginning, language);
        Look();
    }
    void Look() {
        Run(0.3f);
        dock = FarmEvent::Instance->object.below<DockManagers>();
        FarmEvent::Instance->camera->SetCameraPosition(
            IsoGrid::ToCellInside(dock->object.world() + Vec2{60, -60}));
        Run(1);
    }
    Handle<DockManagers> dock;
};

TEST_F(DockOnFarmTest, Look) {
    OpenAt(R"({"level": 12, "coins": 5000, "ships": 2})");
    Shoot("dock_open");
}
