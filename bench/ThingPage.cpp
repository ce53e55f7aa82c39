// The item page of a player who has 3,000 decos of 200 kinds. Each measurement should take less than two
// frames, 33 ms.

#include <benchmark/benchmark.h>

#include "BenchScene.h"
#include "app/AssetBundleManager.h"
#include "app/SpriteDirectory.h"
#include "core/UserDataManager.h"
#include "core/tables/DecoHolder.h"
#include "engine/draw/Canvas.h"
#include "engine/touch/ScrollView.h"
#include "features/inventory/DecoList.h"
#include "features/inventory/UiItemArea.h"
#include "ui/lists/ScrollGroupContentManager.h"

namespace {

void prepare() {
    constexpr int KINDS = 200, COPIES = 15;
    newBenchScene();
    newObject("sprites")->add<SpriteDirectory>();
    AssetBundleManager::SetAllAssetsLoaded(true);
    UserDataManager::SetLevel(30);
    UserDataManager::GetDecoDict().clear();
    for (const Ref<Deco>& deco : DecoHolder::INSTANCE->rows)
        if (UserDataManager::GetDecoTypeCount() < KINDS &&
            UserDataManager::GetDecoStockId(deco->id) == deco->id)
            UserDataManager::AddDeco(deco->id, COPIES, true);
}

// Loads beforehand the pictures that the page will show. The game does so in the background: no frame waits
// for them.
Handle<UiItemArea> makePage() {
    prepare();
    auto page = instantiate(findTemplate("UiItemArea")->get<UiItemArea>());
    for (bool isDescending : {true, false}) {
        page->decos->SortDeco({DecoDisplaySortType::Key::Rarity, isDescending});
        Engine::run(0.1f);
    }
    return page;
}

// Makes the page, as happens while the farm is opening.
void make(benchmark::State& state) {
    Window::paintsFrames = false;
    for (auto _ : state) {
        state.PauseTiming();
        prepare();
        findTemplate("UiItemArea");
        state.ResumeTiming();
        instantiate(findTemplate("UiItemArea"));
        Engine::runFrame(1 / 60.f);
    }
    Window::paintsFrames = true;
    state.counters["kinds"] = UserDataManager::GetDecoTypeCount();
}

void open(benchmark::State& state) {
    auto page = makePage();
    for (auto _ : state) {
        state.PauseTiming();
        page->object.get<Canvas>()->enable(false);
        Engine::runFrame(1 / 60.f);
        state.ResumeTiming();
        page->object.get<Canvas>()->enable(true);
        Engine::runFrame(1 / 60.f);
    }
}

void sort(benchmark::State& state) {
    auto page = makePage();
    bool isDescending = false;
    for (auto _ : state) {
        page->decos->SortDeco({DecoDisplaySortType::Key::Rarity, isDescending = !isDescending});
        Engine::runFrame(1 / 60.f);
    }
}

void filter(benchmark::State& state) {
    auto page = makePage();
    int kind = 0;
    for (auto _ : state) {
        page->decos->OnDecoCategorySetDown(kind = (kind + 1) % 7);
        Engine::runFrame(1 / 60.f);
    }
}

void scroll(benchmark::State& state) {
    auto page = makePage();
    Window::paintsFrames = state.range(0);
    auto view = page->decos->list->object.get<ScrollView>();
    float speed = 60;
    for (auto _ : state) {
        view->content->position.y += speed;
        if (view->progress().y <= 0 || view->progress().y >= 1) speed = -speed;
        Engine::runFrame(1 / 60.f);
    }
    Window::paintsFrames = true;
}

}  // namespace

BENCHMARK(make)->Iterations(5)->Unit(benchmark::kMillisecond);
BENCHMARK(open)->Unit(benchmark::kMillisecond);
BENCHMARK(sort)->Unit(benchmark::kMillisecond);
BENCHMARK(filter)->Unit(benchmark::kMillisecond);
BENCHMARK(scroll)->ArgName("painted")->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond);
