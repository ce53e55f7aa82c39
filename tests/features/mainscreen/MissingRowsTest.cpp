#include <rapidjson/document.h>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "GameStage.h"
#include "core/records/TileEntity.h"
#include "core/tables/DecoHolder.h"
#include "engine/draw/Screen.h"
#include "engine/scene/Engine.h"
#include "engine/touch/TouchInput.h"
#include "farm/touch/FarmCameraController.h"
#include "farm/touch/FarmEvent.h"
#include "features/mainscreen/MainPages.h"
#include "ui/blocker/BlockLayer.h"

// Rows may leave the tables although players own what they describe, or other rows name them. A player who
// owns everything then taps all that can be tapped: no error may stop the game.
class MissingRowsTest : public GameStage {
protected:
    // Takes every third row out of all tables, except out of those whose rows the code names. The
    // environment variables TABLE and PART choose others.
    void TakeRowsOut();
    void ComeBack();
    void LookAround();
    void LookAtBuildings();
    void GoTo(MainPage page);
    void Run(float seconds) override;  // with the long frames of a slow device

    int mostOfAKind = std::getenv("TABLE") ? 2 : 1;

private:
    Handle<Object> NextToTap();
    bool IsAnythingOpen() const;
    std::map<std::string, int> kinds;
    std::set<Object*> tapped;
};

void MissingRowsTest::Run(float seconds) {
    constexpr float FRAME = 0.05f;
    for (float t = 0; t < seconds; t += FRAME) {
        AwaitAnswers(FRAME);
        Engine::runFrame(FRAME);
    }
}

// The player of tests/robot/roam, who has everything, with only the buildings on the farm.
static std::string somebodyRich() {
    constexpr unsigned BUILDINGS = 37;
    std::ifstream in(SOURCE_DIR "/tests/robot/roam.begin.json");
    rapidjson::Document json;
    json.Parse(std::string{std::istreambuf_iterator<char>(in), {}}.c_str());
    auto tiles = json["tiles"].GetArray();
    while (tiles.Size() > BUILDINGS) tiles.PopBack();
    rapidjson::StringBuffer text;
    rapidjson::Writer<rapidjson::StringBuffer> out(text);
    json.Accept(out);
    std::string own = text.GetString();
    own.pop_back();
    return own +
           R"(, "presents": 6, "picnic": 30, "grownFlowers": [101, 102, 103, 104, 105, 106, 107, 201, 202],
        "flowerbeds": [{"flowerGrowthID": 104, "point": 100}]})";
}

void MissingRowsTest::TakeRowsOut() {
    const char *only = std::getenv("TABLE"), *part = std::getenv("PART");
    int gone = part ? std::atoi(part) : 0;
    for (auto& each : std::filesystem::directory_iterator(CONTENT_DIR "/Json")) {
        std::string table = each.path().stem();
        bool isNamedByCode = table == "setting" || table == "localize" || table == "lv";
        bool isWanted = only && ("," + std::string(only) + ",").find("," + table + ",") != std::string::npos;
        if (only ? isWanted : !isNamedByCode && !table.starts_with("start_"))
            TakeOut(table, [gone](int row, int) { return gone < 0 || row % 3 == gone; });
    }
}
void MissingRowsTest::ComeBack() {
    KillServer();
    StartServer();
    OpenAgain();
    Run(1);
}

// ---- Whatever can be tapped
// The object's path without numbers, which are all that things of one kind differ in.
static std::string kindOf(Handle<Object> object) {
    std::string kind;
    for (; object; object = object->parent()) kind = "/" + std::string(object->name) + kind;
    std::erase_if(kind, [](char c) { return c >= '0' && c <= '9'; });
    return kind;
}
static bool leadsAway(const std::string& kind) {
    for (const char* each : {"BtnTitle", "BtnChangeLanguage", "PageButtons", "Tools", "Bar/Favorite"})
        if (kind.find(each) != kind.npos) return true;
    return false;
}

// An object that wasn't tapped yet, the topmost first. Null if there is none left.
Handle<Object> MissingRowsTest::NextToTap() {
    std::vector<Object*> all = Engine::walk(Engine::root());
    for (std::size_t i = all.size(); i-- > 0;) {
        Object& each = *all[i];
        auto touchable = each.active() && !tapped.count(&each) ? each.get<Touchable>() : nullptr;
        if (!touchable || !touchable->enabled() || !touchable->Takes(Touchable::Click)) continue;
        std::string kind = kindOf(each);
        if (leadsAway(kind) || kinds[kind] >= mostOfAKind || !tapObstacle(each).empty()) continue;
        tapped.insert(&each);
        ++kinds[kind];
        return each;
    }
    return nullptr;
}

bool MissingRowsTest::IsAnythingOpen() const {
    return BlockLayer::IsOn() || popups->GetPopupCount() ||
           popups->GetPopupCountFromLayer(PopupManager::LayerType::ANIMATION);
}

void MissingRowsTest::LookAround() {
    constexpr float THINKING = 0.4f;
    constexpr int PATIENCE = 60;
    for (int idle = 0; idle < PATIENCE; ++idle) {
        ASSERT_FALSE(existsActive("BlockLayer/Error")) << shownText(*findSeen("BlockLayer/Error"));
        if (Handle<Object> next = NextToTap()) {
            Tap(screenPlace(*next));
            idle = 0;
        } else if (!IsAnythingOpen()) {
            return;
        } else if (!BlockLayer::IsOn() || idle % 10 == 9) {
            PressBack();
        }
        Run(THINKING);
    }
    FAIL() << "no tap leads on:\n" << listTree();
}

void MissingRowsTest::GoTo(MainPage page) {
    auto wayBack = [] { return findSeen("BtnBackToPlayerFarm"); };
    EXPECT_TRUE(WaitFor([&] { return !wayBack() || tapObstacle(*wayBack()).empty(); }));
    if (wayBack()) {
        Tap("BtnBackToPlayerFarm");
        Run(2);
    }
    FarmEvent::Instance->Deselect();
    Run(0.5f);
    MainPages::MenuScroll(page);
    Run(0.6f);
}

void MissingRowsTest::LookAtBuildings() {
    std::set<int> seen;
    for (const Ref<TileData>& tile : UserDataManager::GetTileDataList()) {
        Ref<Deco> deco = DecoHolder::INSTANCE->FindById(tile->decoId);
        if (!deco || deco->type != DecoType::Facility || !seen.insert(tile->decoId).second) continue;
        GoTo(MainPage::Farm);
        FarmEvent::Instance->camera->SetCameraPosition({tile->x, tile->y});
        Run(0.2f);
        Tap(screenSize() / 2);
        Run(0.5f);
        LookAround();
        if (HasFatalFailure()) return;
    }
}

// TABLE=deco,item takes rows only out of these tables; PART=1 takes every third from the second on, PART=-1
// all.
TEST_F(MissingRowsTest, EveryPageCanBeUsed) {
    Open(somebodyRich());
    TakeRowsOut();
    ComeBack();
    for (MainPage page :
         {MainPage::Farm, MainPage::Shop, MainPage::Items, MainPage::Orders, MainPage::Menu}) {
        GoTo(page);
        LookAround();
        if (HasFatalFailure()) return;
    }
    LookAtBuildings();
    EXPECT_FALSE(TakeComplaint("An exception"));
    while (TakeComplaint("")) {}  // the game logs each missing row
}
