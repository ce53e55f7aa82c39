#include <benchmark/benchmark.h>

#include "BenchScene.h"
#include "engine/draw/Image.h"
#include "engine/draw/Text.h"
#include "engine/touch/ScrollView.h"
#include "ui/lists/ScrollGroupContentManager.h"
#include "ui/lists/UiReuseList.h"

// Lists while they scroll. Where nothing is painted, the time is the game's own; painting is the work of the
// graphics processor, which may be a software one, and depends on what is in sight, not on the list's length.

namespace {

struct BenchRow : Component {
    void Init(int number) { object.find("Title")->get<Text>()->text = std::to_string(number); }
};

Handle<ScrollGroupContentManager> fill(std::int64_t count) {
    auto list = instantiate(findTemplate("ScrollList")->get<ScrollGroupContentManager>());
    for (std::int64_t i = 0; i < count; ++i) {
        auto card = instantiate(findTemplate("Card"), list->content());
        card->find("Picture")->get<Image>()->sprite = sprite("item_10101");
        card->find("Name")->get<Text>()->text = "いちご " + std::to_string(i);
        list->AddObject(card);
    }
    list->RefreshLayoutAndScrollGroups();
    return list;
}

void scroll(benchmark::State& state, const Handle<ScrollView>& view) {
    Engine::run(0.1f);
    float speed = 60;  // units a frame, as in a quick fling
    for (auto _ : state) {
        view->content->position.y += speed;
        if (view->progress().y <= 0 || view->progress().y >= 1) speed = -speed;
        Engine::runFrame(1 / 60.f);
    }
}

}  // namespace
COMPONENT(BenchRow, Component)

static void scrollCards(benchmark::State& state) {
    newBenchScene();
    Window::paintsFrames = state.range(1);
    scroll(state, fill(state.range(0))->object.get<ScrollView>());
}
BENCHMARK(scrollCards)
    ->ArgNames({"entries", "painted"})
    ->ArgsProduct({{30, 3000}, {0, 1}})
    ->Unit(benchmark::kMillisecond);

static void scrollRecycledRows(benchmark::State& state) {
    newBenchScene();
    Window::paintsFrames = state.range(1);
    auto list = instantiate(findTemplate("ReuseList")->get<UiReuseList>());
    auto row = instantiate(findTemplate("ListRow"));
    row->position.x = 2000;  // out of sight
    List<int> numbers;
    for (int i = 0; i < state.range(0); ++i) numbers.add(i);
    list->Init(numbers, row->add<BenchRow>());
    scroll(state, list->object.get<ScrollView>());
}
BENCHMARK(scrollRecycledRows)
    ->ArgNames({"entries", "painted"})
    ->ArgsProduct({{30, 3000}, {0, 1}})
    ->Unit(benchmark::kMillisecond);

static void filterCards(benchmark::State& state) {
    newBenchScene();
    auto list = fill(3000);
    int i = 0;
    for (auto _ : state)
        if (++i % 2)
            list->ShowOnlyObjectsThatPass([](const Object& entry) { return entry.index() % 2; });
        else
            list->ShowOnlyObjectsThatPass(nullptr);
}
BENCHMARK(filterCards)->Unit(benchmark::kMillisecond);

static void fillCards(benchmark::State& state) {
    for (auto _ : state) {
        state.PauseTiming();
        newBenchScene();
        state.ResumeTiming();
        fill(3000);
    }
}
BENCHMARK(fillCards)->Iterations(3)->Unit(benchmark::kMillisecond);
