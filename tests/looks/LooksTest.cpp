#include <cstdlib>
#include <fstream>
#include <sstream>

#include "TestScreen.h"
#include "app/BackHandler.h"
#include "core/CommonUtil.h"
#include "core/GameData.h"
#include "core/SaveDataManager.h"
#include "core/UserDataManager.h"
#include "core/records/LocalSaveData.h"
#include "core/records/ProductionFacilityEntity.h"
#include "core/records/TileEntity.h"
#include "core/tables/LocalizeHolder.h"
#include "core/tables/MasterTables.h"
#include "engine/base/Preferences.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Text.h"
#include "engine/robot/Eye.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Search.h"
#include "engine/scene/Templates.h"
#include "engine/scene/Yaml.h"
#include "farm/grid/IsoGrid.h"
#include "ui/blocker/POMUInputModule.h"
#include "ui/texts/UiTextTime.h"

using User = UserDataManager;

// Draws whole screens, filled as in play, over a farm, and keeps them as build/shots/look_*.png: one for each
// template of this folder whose name begins with Look. LOOKS="LookBoosts LookSeeds" draws only these.
class LooksTest : public testing::TestWithParam<Lang>, protected TestScreen {
protected:
    static void SetUpTestSuite();
    static void TearDownTestSuite() { Window::close(); }
    void SetUp() override;
    void TearDown() override;
    void Draw(const std::string& name);
    Handle<Object> stage;
};
INSTANTIATE_TEST_SUITE_P(Languages, LooksTest, testing::Values(Lang::EN, Lang::JA, Lang::ZH_TW));

void LooksTest::SetUpTestSuite() {
    OpenWindow();
    static const bool isLoaded = (loadTemplates(SOURCE_DIR "/tests/looks/templates"), true);
    ASSERT_TRUE(isLoaded);
}

// Names and sentences that only the samples say, in the form of the game's texts.
static void addSampleTexts() {
    std::ifstream in(SOURCE_DIR "/tests/looks/texts.yaml");
    std::stringstream text;
    text << in.rdbuf();
    Yaml texts = parseYaml(text.str(), "texts.yaml");
    for (std::size_t i = 0; i + 1 < texts.items.size(); i += 2) {
        auto& words = texts.items[i + 1].items;
        LocalizeHolder::INSTANCE->rows.add(
            make<Localize>(texts.items[i].text, words[0].text, words[1].text, words[2].text));
    }
}

static void place(int deco, int x, int y, int crop = -1, int growsFor = -1) {
    auto tile = make<TileData>(deco, x, y, -1);
    if (crop > 0) {
        tile->cropId = crop;
        tile->cropTime = CommonUtil::DeviceTime() + growsFor * 1000;
    }
    User::GetTileDataList().add(tile);
}
static void build(int deco, int x, int y) {
    auto site = make<ProductionFacilityData>();
    site->decoId = deco;
    site->x = x;
    site->y = y;
    site->buildStartTime = CommonUtil::DeviceTime();
    site->buildEndTime = site->buildStartTime + 600000;
    User::AddProductionBuildTime(site);
    place(deco, x, y);
}

// A farm as it looks after a month of play.
static void buildFarm() {
    User::GetTileDataList().clear();
    for (int y = 35; y < 75; y += 5)
        for (int x = 35; x < 75; x += 5) User::SetExpansionId(CommonUtil::GetExpansionId(x, y));
    place(2000100, 47, 47);
    place(1030200, 56, 60);
    place(1040400, 44, 66);
    place(2000210, 59, 52);
    place(1010100, 46, 57, 10101);
    place(1010100, 48, 57, 10103);
    place(1010100, 46, 59, 10104);
    place(1010100, 48, 59, 10107);
    place(1020100, 52, 60);
    place(1020500, 52, 64);
    place(2001300, 52, 55);
    place(3002200, 49, 53);
    place(3002202, 56, 56);
    place(3002400, 59, 64);
    place(3000300, 44, 55);
    place(3000200, 51, 50);
    place(3000201, 50, 51);
    place(3000600, 42, 60);
    place(3000600, 60, 48);
    place(4001500, 55, 53);
    place(1010100, 44, 57);
    place(1010100, 44, 59, 10106, 1000);
    build(1040100, 62, 56);
    place(1040300, 64, 64);
    for (int x = 43; x < 51; ++x) place(5000200, x, 62);
    for (int y = 50; y < 70; ++y) place(6000100, 54, y);
    instantiate(findTemplate("OwnFarm"))->below<Camera>()->halfHeight = 820;
}

void LooksTest::SetUp() {
    Preferences::clear();
    SaveDataManager::Load();
    GameData::INSTANCE->localSaveData->lang = GetParam();
    User::SetLevel(12);
    User::SetExp(150);
    User::SetCoin(12480);
    User::SetFreeJewel(86);
    MasterTables::LoadLocal(GetParam());
    addSampleTexts();
    LocalizeHolder::SetMap(GetParam());
    newObject("Back")->add<BackHandler>();
    POMUInputModule::Create();
    buildFarm();
    stage = instantiate(findTemplate("LookStage"));
    Engine::run(1);
}
void LooksTest::TearDown() {
    ExpectNoComplaints();
    Engine::endScene();
    Preferences::clear();
    GameData::INSTANCE = make<GameData>();
}

void LooksTest::Draw(const std::string& name) {
    const char* const languages[] = {"en", "ja", "zh_tw"};
    auto look = instantiate(findTemplate(name), stage->find("Screen"));
    auto place = look->find("FarmView");
    findTagged("FarmCameraTag")->position = place ? place->position : IsoGrid::ToWorld({51, 56});
    for (auto& time : look->all<UiTextTime>())  // their samples are in seconds
        time->SetTimeAmount(float(std::atof(time->object.get<Text>()->text.c_str())));
    Engine::run(0.8f);  // the characters are in the middle of their hop
    EXPECT_EQ(cutText(*look), "") << name;
    Shoot("look_" + name.substr(4) + "_" + languages[int(GetParam())]);
    destroy(look);
    Engine::run(0.1f);
}

TEST_P(LooksTest, EveryScreen) {
    std::string chosen = std::getenv("LOOKS") ? std::string(" ") + std::getenv("LOOKS") + " " : "";
    int drawn = 0;
    for (const std::string& name : templateNames())
        if (name.starts_with("Look") && name != "LookStage" &&
            (chosen.empty() || chosen.find(" " + name + " ") != std::string::npos)) {
            Draw(name);
            ++drawn;
        }
    EXPECT_GT(drawn, 0) << "there is no look called" << chosen;
}
