#include "FarmStage.h"

#include "core/GameData.h"
#include "core/SaveDataManager.h"
#include "core/UserDataManager.h"
#include "core/records/TileEntity.h"
#include "engine/base/Fields.h"
#include "engine/base/Json.h"
#include "engine/base/Preferences.h"
#include "engine/base/Resources.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"

void FarmStage::SetUpTestSuite() { OpenWindow(); }
void FarmStage::TearDownTestSuite() { Window::close(); }

namespace {
struct StartRow {
    int id = 0, deco_id = 0, x = 0, y = 0;
    bool flip = false;
};
struct StartRows {
    List<Ref<StartRow>> rows;
};
}  // namespace
FIELDS(StartRow, id, deco_id, x, y, flip)
FIELDS(StartRows, rows)
static List<Ref<StartRow>> startRows(const std::string& table) {
    return fromJson<Ref<StartRows>>(readText("Json/" + table + ".json"))->rows;
}

void FarmStage::SetUp() {
    Preferences::clear();
    SaveDataManager::Load();
    UserDataManager::GetTileDataList().clear();
    for (const Ref<StartRow>& row : startRows("start_tile")) {
        Place(row->deco_id, row->x, row->y);
        UserDataManager::GetTileDataList()[UserDataManager::GetTileDataList().size() - 1]->flip = row->flip;
    }
    for (const Ref<StartRow>& row : startRows("start_area")) UserDataManager::SetExpansionId(row->id);
}
void FarmStage::TearDown() {
    ExpectNoComplaints();
    Engine::endScene();
    Preferences::clear();
    GameData::INSTANCE = make<GameData>();
}

void FarmStage::Place(int decoId, int x, int y) {
    UserDataManager::GetTileDataList().add(make<TileData>(decoId, x, y, -1));
}
GridController& FarmStage::Build() {
    grid = instantiate(findTemplate("OwnFarm")->get<GridController>());
    camera = grid->object.below<Camera>();
    Engine::run(0.1f);
    return *grid;
}

void FarmStage::Look(Vec2 at, float halfHeight) {
    camera->object.position = at;
    camera->halfHeight = halfHeight;
}
