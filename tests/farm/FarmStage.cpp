#include "FarmStage.h"

#include <filesystem>

#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/SaveDataManager.h"
#include "core/UserDataManager.h"
#include "core/records/TileEntity.h"
#include "core/tables/MasterTables.h"
#include "engine/base/Fields.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Preferences.h"
#include "engine/base/Resources.h"
#include "engine/draw/AnimationSet.h"
#include "engine/draw/FontFile.h"
#include "engine/draw/Pictures.h"
#include "engine/draw/Window.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"

void FarmStage::SetUpTestSuite() {
    Window::open("test", 720, 1280, true);
    Window::watched = false;
    static bool isLoaded = false;
    if (std::exchange(isLoaded, true)) return;
    onLog.add([](std::string text, std::string, LogLevel level) {
        if (level != LogLevel::Message) complaints.add(text);
    });
    setResourceFolder(CONTENT_DIR);
    Pictures::open(CONTENT_DIR "/pictures");
    FontFile::openFolder(CONTENT_DIR "/fonts");
    openAnimations(SOURCE_DIR "/content/animations");
    loadAssets(SOURCE_DIR "/content/assets");
    loadTemplates(SOURCE_DIR "/content/templates");
}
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
    complaints.clear();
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
    for (const std::string& text : complaints) ADD_FAILURE() << text;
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
void FarmStage::Shoot(const std::string& name) {
    std::filesystem::create_directories(SOURCE_DIR "/build/shots");
    Window::watched = true;
    Window::saveShot(SOURCE_DIR "/build/shots/" + name + ".png");
    Window::watched = false;
}
bool FarmStage::Complained(const std::string& part) {
    for (int i = 0; i < complaints.size(); ++i)
        if (complaints[i].find(part) != std::string::npos) return complaints.removeAt(i), true;
    return false;
}
