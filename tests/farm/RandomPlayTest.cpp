#include <map>
#include <set>
#include <string>
#include <vector>

#include "FarmPlay.h"
#include "core/EventList.h"
#include "core/UserDataManager.h"
#include "core/records/TileEntity.h"
#include "core/tables/ExpansionHolder.h"
#include "engine/base/Random.h"
#include "engine/draw/Screen.h"
#include "engine/robot/Eye.h"
#include "engine/scene/Engine.h"
#include "farm/characters/Character.h"
#include "farm/characters/CharacterManager.h"
#include "farm/touch/FarmCameraController.h"
#include "ui/buttons/UiButton.h"
#include "ui/popups/PopupManager.h"

// Taps, drags, pinches and presses buttons at random, for an hour of the game's time.
class RandomPlayTest : public FarmPlay {
protected:
    static constexpr int STOCK[] = {1010100, 4000200, 3000200, 5000100, 1040200, 2000300};
    static int Chance(int below) { return randomInt(0, below); }
    static Vec2 Anywhere() { return {float(Chance(720)), float(Chance(int(screenSize().y)))}; }

    static void Pass(float seconds) {  // with the long frames of a slow device
        for (; seconds > 0; seconds -= 0.05f) Engine::runFrame(0.05f);
    }

    void Pinch() {
        Vec2 a = Anywhere(), b = Anywhere(), toA = Anywhere(), toB = Anywhere();
        Finger(0, a, true);
        for (int i = 0; i <= 8; ++i) {
            Finger(1, b + (toB - b) * (float(i) / 8), true);
            Finger(0, a + (toA - a) * (float(i) / 8), true);
        }
        int first = Chance(2);
        Lift(first);
        Lift(1 - first);
    }
    void Hold() {
        Finger(0, Anywhere(), true);
        Pass(float(Chance(20)) / 10);
        if (Chance(2)) Finger(0, Anywhere(), true);
        Lift(0);
    }
    void PressSomeButton() {
        std::vector<Handle<Object>> buttons;
        for (Object* each : Engine::walk(Engine::root()))
            if (each->active() && each->get<UiButton>()) buttons.push_back(each);
        if (!buttons.empty()) Tap(screenPlace(*buttons[std::size_t(Chance(int(buttons.size())))]));
    }
    void PlaceSomething() {  // from the stock, as the thing page does
        int decoId = STOCK[std::size_t(Chance(int(std::size(STOCK))))];
        if (farm->CompareMode(FarmMode::NONE) && UserDataManager::GetDecoCount(decoId) > 0)
            move->StartPlacing(decoId);
    }
    void TapSomeField() {
        std::vector<Cell> fields;
        for (const Ref<Tile>& tile : grid->GetTileList())
            if (tile->deco->decoId == Deco::ID_HATAKE) fields.push_back(tile->deco->GetGrid());
        if (!fields.empty()) Tap(fields[std::size_t(Chance(int(fields.size())))]);
    }
    void DoSomething() {
        ++modes[farm->GetMode()];
        switch (Chance(10)) {
            case 8: return PlaceSomething();
            case 9: return TapSomeField();
            case 0: return Pinch();
            case 1: return Hold();
            case 2:
            case 3: return PressSomeButton();
            case 4: return Drag(Anywhere(), Anywhere(), 1 + Chance(15));
            default: return Tap(Anywhere());
        }
    }

    // Each deco on the farm has one record, and each record one deco.
    void CheckFarm() {
        std::map<std::string, int> saved, drawn;
        for (const Ref<TileData>& tile : UserDataManager::GetTileDataList())
            ++saved[std::to_string(tile->decoId) + (tile->flip ? "f" : "") + " " + std::to_string(tile->x) +
                    "," + std::to_string(tile->y)];
        for (const Ref<Tile>& tile : grid->GetTileList())
            ++drawn[std::to_string(tile->deco->decoId) + (tile->deco->IsFlip() ? "f" : "") + " " +
                    std::to_string(tile->deco->GetGridX()) + "," + std::to_string(tile->deco->GetGridY())];
        EXPECT_EQ(saved, drawn);
        for (const Ref<Tile>& tile : grid->GetTileList())
            EXPECT_TRUE(grid->IsFree(*tile->deco)) << tile->deco->DataToString();
    }
    // No character stands still for ten minutes.
    void CheckCharacters(int minute) {
        for (const Handle<Character>& each : CharacterManager::Instance->GetCharacterList())
            visited[each->GetCharacterId()].insert({each->GetGrid().x, each->GetGrid().y});
        if (minute % 10 != 9) return;
        EXPECT_GE(visited.size(), 3u);
        for (auto& [charaId, cells] : visited) EXPECT_GT(cells.size(), 2u) << "character " << charaId;
        visited.clear();
    }
    std::map<int, std::set<std::pair<int, int>>> visited;
    std::map<FarmMode, int> modes;  // how often something was done in each
};

TEST_F(RandomPlayTest, AnHourOfRandomTouchesLeavesAWorkingFarm) {
    seedRandom(7);  // an hour that sees much of every mode
    for (int decoId : STOCK) UserDataManager::AddDeco(decoId, 20);
    for (const Ref<Expansion>& area : ExpansionHolder::INSTANCE->FindAll())
        if (!area->cant_unlock && Chance(4)) UserDataManager::SetExpansionId(area->id);
    Open();
    UserDataManager::SetCoin(100000);
    int objects = 0, placed = 0;
    EventList::instance->OnDecoPlace->RegisterListener({farm, [&](int, int count) { placed += count > 0; }});
    constexpr int MINUTES = 60;
    for (int minute = 0; minute < MINUTES; ++minute) {
        farm->camera->SetCameraPosition({51, 51});  // where there is something to do
        farm->camera->FarmCameraScaling(float(Chance(4000)));
        double end = frame.time + 60;
        while (frame.time < end) {
            DoSomething();
            if (Chance(4) == 0) Pass(float(Chance(60)) / 10);
        }
        PopupManager::Instance()->CloseAllNonModalPopups();
        farm->ResetFarmParam();
        Engine::run(1);
        CheckFarm();
        CheckCharacters(minute);
        ASSERT_FALSE(HasFailure()) << "in minute " << minute;
        int now = int(Engine::walk(Engine::root()).size());
        if (minute == 5) objects = now;
        if (minute > 5) EXPECT_LT(now, objects + 200) << "in minute " << minute;
    }
    EXPECT_GT(placed, 10);
    for (FarmMode mode : {FarmMode::NONE, FarmMode::DECO_MOVE, FarmMode::FARM_EDIT, FarmMode::SHOW_FARM_UI})
        EXPECT_GT(modes[mode], 10) << "actions in mode " << int(mode);
}
