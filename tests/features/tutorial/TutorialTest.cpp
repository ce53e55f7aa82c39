#include <map>
#include <random>

#include "GameStage.h"
#include "core/UserDataManager.h"
#include "core/records/TileEntity.h"
#include "core/services/TutorialState.h"
#include "engine/base/Preferences.h"
#include "engine/robot/Eye.h"
#include "engine/touch/TouchHint.h"
#include "features/story/EventManager.h"
#include "scenes/Startup.h"
#include "ui/blocker/BlockLayer.h"

// What the player has, in one text to compare.
static std::string holdings() {
    using User = UserDataManager;
    std::map<std::string, int> all{
        {"level", User::GetLevel()},          {"xp", User::GetXp()},
        {"coins", User::GetCoin()},           {"jewels", User::GetTotalJewel()},
        {"hearts", User::GetHeartCount()},    {"next box", User::GetNextPresentBoxId()},
        {"presents", User::GetPresentCount()}};
    for (auto [id, count] : User::GetDecoDict())
        if (count) all["deco " + std::to_string(id)] = count;
    for (auto [id, count] : User::GetItemDict())
        if (count) all["item " + std::to_string(id)] = count;
    for (const Ref<TileData>& tile : User::GetTileDataList())
        all["at " + std::to_string(tile->x) + "," + std::to_string(tile->y)] = tile->decoId;
    std::string text;
    for (const auto& [name, count] : all) text += name + ": " + std::to_string(count) + "\n";
    return text;
}

// The tutorial as a player meets it who does only what its markers show.
class TutorialTest : public GameStage {
protected:
    void Begin(Lang language = Lang::EN) {
        Preferences::open(folder);
        Preferences::clear();
        Startup::isFinishInit = true;
        Open(R"({"tutorial": true})", language);
        WaitFor([] { return EventManager::Instance()->IsTutorial(); });
    }
    // Does the tap or drag that the marker shows. Without a marker there is something to read: a tap goes on.
    void DoNext() {
        std::vector<Vec2> way = service<TouchHint>().Way();
        if (way.empty()) {
            Pass(1);  // something may be under construction
            Handle<Object> ok = findSeen("LevelUpPopup/UiButtonOk");
            return Tap(ok ? screenPlace(*ok) : Vec2{360, 160});
        }
        for (std::size_t i = 1; i < way.size(); ++i) Drag(way[0], way[i]);
        if (way.size() == 1) Tap(way[0]);
        Run(0.3f);
    }
    // Plays the tutorial to its end. Returns what the player had before the last step, when the server knew
    // nothing of it yet.
    std::string PlayToEnd() {
        std::string last;
        WaitFor([] { return EventManager::Instance()->IsTutorial(); });
        for (int i = 0; i < 800 && EventManager::Instance()->IsTutorial(); ++i) {
            last = holdings();
            DoNext();
        }
        EXPECT_TRUE(WaitFor([] { return !BlockLayer::IsOn(); }));
        return last;
    }
};

// The server hears of the tutorial only at its end, and has the same farm then. A player who leaves before
// that begins anew, with nothing lost or doubled.
TEST_F(TutorialTest, AfterTheTutorialTheServerHasTheSameFarm) {
    Begin();
    std::string played = PlayToEnd();
    EXPECT_EQ(holdings(), played) << "after the login that ends the tutorial";
    OpenAgain();
    EXPECT_EQ(holdings(), played);
    EXPECT_FALSE(EventManager::Instance()->DoingEvent());

    for (Lang language : {Lang::EN, Lang::JA, Lang::ZH_TW}) {
        int steps = int(std::random_device()() % 80);
        NewDevice();
        Begin(language);
        for (int i = 0; i < steps; ++i) DoNext();
        service<TutorialState>().StartAnew();  // as the title does
        OpenAgain();
        EXPECT_EQ(PlayToEnd(), played) << "left after " << steps << " taps";
        EXPECT_EQ(holdings(), played);
    }
}

// TUTORIAL=en (or ja, zh_tw) build/test/test_features_tutorial draws each step into build/shots, to look at.
TEST_F(TutorialTest, Gallery) {
    const char* wanted = std::getenv("TUTORIAL");
    if (!wanted) GTEST_SKIP() << "TUTORIAL names a language";
    std::string name = wanted;
    Begin(name == "ja" ? Lang::JA : name == "zh_tw" ? Lang::ZH_TW : Lang::EN);
    std::vector<Vec2> before;
    int number = 100;  // three digits, so that the pictures sort in their order
    for (int i = 0; i < 800 && EventManager::Instance()->IsTutorial(); ++i) {
        std::vector<Vec2> now = service<TouchHint>().Way();
        if (!now.empty() && (now.size() != before.size() || (now[0] - before[0]).length() > 5)) {
            Run(0.9f);
            Shoot("tutorial_" + name + std::to_string(number++));
        }
        before = now;
        DoNext();
    }
    EXPECT_FALSE(EventManager::Instance()->IsTutorial());
    Run(5);
    Shoot("tutorial_" + name + std::to_string(number));
}
