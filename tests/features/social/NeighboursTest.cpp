#include "GameStage.h"
#include "core/records/LocalSaveData.h"
#include "engine/draw/Camera.h"
#include "farm/grid/GridController.h"
#include "farm/grid/IsoGrid.h"
#include "farm/grid/VisitedFarmRecords.h"
#include "net/wire/SocialApi.h"

// Draws the neighbours' largest farms. Decos in wrong places are logged, which fails the test. Look at
// build/shots/neighbour_*.png after a change.
TEST_F(GameStage, NeighboursFarmsCanBeShown) {
    Open();
    Handle<Camera> camera = newObject("camera")->add<Camera>();
    camera->layers = {};
    camera->layers.add(Layer::SocialFarmLayer);
    camera->order = 100;
    camera->halfHeight = 1700;
    camera->object.position = IsoGrid::ToWorld({53, 51});
    // The server makes the neighbours right after its first player, so their ids follow that one's.
    for (int neighbour : {4, 8, 11, 18}) {
        GetOtherUserFarmDataReq visit;
        visit.targetUserId = GameData::INSTANCE->localSaveData->userId + neighbour;
        network->GetOtherUserFarmData(visit).Then(Hear());
        Finish();
        EXPECT_EQ(std::exchange(heard, ""), "ok. ");
        auto farm =
            instantiate(findTemplate("VisitedFarm")->get<GridController>(), nullptr, [](Object& made) {
                made.layer = Layer::SocialFarmLayer;
                made.get<GridController>()->SetRecords(make<VisitedFarmRecords>());
            });
        Run(0.1f);
        Shoot("neighbour_" + std::to_string(neighbour));
        destroyNow(farm->object);
    }
}
