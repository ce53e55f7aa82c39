// What a full farm costs the scene in each frame, and what a large popup costs when it opens.

#include <benchmark/benchmark.h>

#include <filesystem>
#include <fstream>

#include "engine/base/Set.h"
#include "engine/scene/Engine.h"
#include "engine/scene/Search.h"
#include "engine/scene/Templates.h"
#include "engine/scene/Tween.h"

namespace {

struct Busy : Component {
    int frames = 0;
    void OnUpdate() override { ++frames; }
    Routine Wait() {
        for (;;) co_await seconds(0.5f);
    }
    Routine Count() {
        for (;; ++frames) co_await nextFrame();
    }
};
struct Quiet : Component {  // like most components of a popup, it has nothing to do in a frame
    std::string text;
    float size = 28;
    Vec2 align;
    Handle<Object> shows;
    Event<> onClick;
    void Close() {}
};

void frames(benchmark::State& state) {
    for (auto _ : state) Engine::runFrame(1 / 60.f);
    Engine::endScene();
}

void updates3000(benchmark::State& state) {
    for (int i = 0; i < 3000; ++i) newObject("deco")->add<Busy>();
    frames(state);
}
void emptyRectangles5000(benchmark::State& state) {
    for (int i = 0; i < 5000; ++i) newObject("slot");
    frames(state);
}
void timedRoutines10000(benchmark::State& state) {
    auto busy = newObject("busy")->add<Busy>();
    for (int i = 0; i < 10000; ++i) busy->start(busy->Wait());
    frames(state);
}
void steppedRoutines10000(benchmark::State& state) {
    auto busy = newObject("busy")->add<Busy>();
    for (int i = 0; i < 10000; ++i) busy->start(busy->Count());
    frames(state);
}
void tweens1000(benchmark::State& state) {
    for (int i = 0; i < 1000; ++i) {
        auto o = newObject("o");
        tween().to(o, &Object::position, {100, 100}, 1).repeat(0, true);
    }
    frames(state);
}

// Writes the template of a popup with 300 objects and 400 components, and 400 files with a screen each.
// Returns their folder.
const std::string& templates() {
    static const std::string folder = [] {
        std::string at = std::filesystem::temp_directory_path() / "bench_templates";
        std::filesystem::create_directories(at);
        std::ofstream popup(at + "/popup.yaml");
        popup
            << "Row:\n  size: [600, 80]\n  Quiet: { shows: /Label, onClick: Quiet.Close }\n"
               "  /Icon: { Quiet: { text: icon } }\n  /Label: { anchor: Fill, Quiet: { size: 32 }, Busy: }\n"
               "Popup:\n  Quiet: { shows: /Row99/Label }\n";
        for (int i = 0; i < 100; ++i)
            popup << "  /Row" << i << ": { extends: Row, position: [0, " << i * 80 << "] }\n";
        for (int i = 0; i < 400; ++i) {
            std::ofstream file(at + "/screen" + std::to_string(i) + ".yaml");
            file << "# A screen of the size that most have\nScreen" << i << ":\n  extends: Row\n";
            for (int k = 0; k < 20; ++k)
                file << "  /Part" << k
                     << ":\n    position: [0, 20]\n    Quiet: { text: some text, size: 30 }\n";
        }
        return at;
    }();
    return folder;
}
void largestTemplate(benchmark::State& state) {  // the goal is 1 ms
    auto popup = findTemplate("Popup");
    for (auto _ : state) {
        auto made = instantiate(popup);
        state.PauseTiming();
        destroyNow(made);
        Engine::runFrame(0);
        state.ResumeTiming();
    }
}
void lookForTemplates(benchmark::State& state) {  // at start-up: 400 files
    const std::string& folder = templates();
    for (auto _ : state) loadTemplates(folder);
}
void firstUseOfScreen(benchmark::State& state) {
    static int next = 0;
    for (auto _ : state) benchmark::DoNotOptimize(findTemplate("Screen" + std::to_string(next++)));
}
void showAndHide(benchmark::State& state) {
    auto made = instantiate(findTemplate("Popup"));
    for (auto _ : state) {
        made->hide();
        made->show();
    }
    Engine::endScene();
}
void findByName(benchmark::State& state) {
    for (int i = 0; i < 10; ++i) instantiate(findTemplate("Popup"));
    for (auto _ : state) benchmark::DoNotOptimize(findActive("Row99/Label"));
    Engine::endScene();
}

}  // namespace
COMPONENT(Busy, Component)
COMPONENT(Quiet, Component)
FIELDS(Quiet, text, size, align, shows, onClick)
HANDLERS(Quiet, Close)

BENCHMARK(updates3000)->Unit(benchmark::kMicrosecond);
BENCHMARK(emptyRectangles5000)->Unit(benchmark::kMicrosecond);
BENCHMARK(timedRoutines10000)->Unit(benchmark::kMicrosecond);
BENCHMARK(steppedRoutines10000)->Unit(benchmark::kMicrosecond);
BENCHMARK(tweens1000)->Unit(benchmark::kMicrosecond);
// Runs before those that use the templates, and only once, since a name can't be loaded twice.
BENCHMARK(lookForTemplates)->Unit(benchmark::kMicrosecond)->Iterations(1);
BENCHMARK(firstUseOfScreen)->Unit(benchmark::kMicrosecond)->Iterations(400);
BENCHMARK(largestTemplate)->Unit(benchmark::kMicrosecond);
BENCHMARK(showAndHide)->Unit(benchmark::kMicrosecond);
BENCHMARK(findByName)->Unit(benchmark::kNanosecond);
