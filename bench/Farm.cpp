// What a player with a full farm waits for at login, and what a frame of that farm takes.

#include <SDL.h>
#include <benchmark/benchmark.h>

#include "core/GameData.h"
#include "core/SaveDataManager.h"
#include "core/UserDataManager.h"
#include "core/records/TileEntity.h"
#include "core/tables/ExpansionHolder.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Window.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"
#include "engine/system/Content.h"
#include "farm/grid/GridController.h"
#include "farm/grid/IsoGrid.h"

namespace {

// 3,000 decos side by side, three of five swaying in the wind, on land that is all open.
void fillFarm() {
    constexpr int MIXED[] = {3000200, 3000500, 6000100, 3000110, 3001000, 3001200, 3000400, 5000100, 3001700};
    constexpr int SUNFLOWER = 3000300;
    Engine::endScene();
    SaveDataManager::Load();
    UserDataManager::GetTileDataList().clear();
    for (const Ref<Expansion>& area : ExpansionHolder::INSTANCE->FindAll())
        if (!area->cant_unlock) UserDataManager::SetExpansionId(area->id);
    for (int i = 0; i < 3000; ++i) {
        int deco = i % 10 ? MIXED[std::size_t(i) % std::size(MIXED)] : SUNFLOWER;
        UserDataManager::GetTileDataList().add(make<TileData>(deco, 15 + i % 55, 25 + i / 55, -1));
    }
}
void prepare() {
    if (!Window::isOpen()) {
        Window::open("bench", 720, 1280, true);
        openContent(CONTENT_DIR, true);
    }
    fillFarm();
}

void buildFarm(benchmark::State& state) {
    prepare();
    for (auto _ : state) {
        auto farm = instantiate(findTemplate("OwnFarm"))->get<GridController>();
        state.PauseTiming();
        state.counters["decos"] = farm->GetTileList().size();
        fillFarm();
        state.ResumeTiming();
    }
}

void finishDrawing() {
    Uint32 pixel;
    SDL_Rect one{0, 0, 1, 1};
    SDL_RenderReadPixels(&Renderer::sdl(), &one, SDL_PIXELFORMAT_ARGB8888, &pixel, 4);
}

// Pans over the farm, zoomed in a little more than when the game starts, and zoomed out as far as possible.
// With painted = 0, frames are computed but not painted.
void frames(benchmark::State& state) {
    prepare();
    auto camera = instantiate(findTemplate("OwnFarm"))->find("Camera")->get<Camera>();
    camera->halfHeight = float(state.range(0));
    Window::paintsFrames = state.range(1);
    int frame = 0;
    for (int i = 0; i < 5; ++i) Engine::runFrame(1 / 60.f);  // reads the pictures
    for (auto _ : state) {
        camera->object.position = IsoGrid::ToWorld({45, 50}) + Vec2{float(++frame % 400), 0};
        Engine::runFrame(1 / 60.f);
        if (Window::paintsFrames) finishDrawing();
    }
    Window::paintsFrames = true;
    Engine::endScene();
}

}  // namespace

BENCHMARK(buildFarm)->Unit(benchmark::kMillisecond);
BENCHMARK(frames)
    ->ArgNames({"halfHeight", "painted"})
    ->Args({851, 0})
    ->Args({851, 1})
    ->Args({3750, 0})
    ->Args({3750, 1})
    ->MeasureProcessCPUTime()  // the software renderer works on all processors
    ->Unit(benchmark::kMillisecond);
