#include <benchmark/benchmark.h>

#include "engine/scene/Engine.h"
#include "engine/scene/Templates.h"
#include "engine/touch/Collider.h"

namespace {

// A farm full of decos, each with a collider in the diamond shape of its cell, to have thousands of
// colliders. The decos of the game have none.
List<Handle<Collider>> fillFarm(int count) {
    auto decos = newObject("decos", newObject("farm"));
    List<Handle<Collider>> all;
    for (int i = 0; i < count; ++i) {
        auto deco = newObject("deco", decos);
        deco->position = {float(i % 60) * 60, float(i / 60) * 30};
        auto footprint = newObject("footprint", deco);
        footprint->layer = Layer::DecoLayer;
        auto collider = footprint->add<Collider>();
        collider->outlines.add({{0, -25}, {-55, 0}, {0, 25}, {55, 0}});
        all.add(collider);
    }
    return all;
}

}  // namespace

static void everyDecoLooksForOverlaps(benchmark::State& state) {
    auto all = fillFarm(int(state.range(0)));
    for (auto _ : state)
        for (auto& each : all) benchmark::DoNotOptimize(each->meets(Layer::DecoLayer).size());
    Engine::endScene();
}
BENCHMARK(everyDecoLooksForOverlaps)->Arg(1000)->Arg(3000)->Unit(benchmark::kMillisecond);

static void aFingerLooksForADeco(benchmark::State& state) {
    fillFarm(3000);
    for (auto _ : state) benchmark::DoNotOptimize(collidersAt({500, 500}, Layer::DecoLayer).size());
    Engine::endScene();
}
BENCHMARK(aFingerLooksForADeco)->Unit(benchmark::kMicrosecond);
