// Reading a login's answer of some 5 MB, and writing it.

#include "engine/base/Json.h"

#include <benchmark/benchmark.h>
#include <rapidjson/document.h>

namespace {

struct Tile {
    int x = 0, y = 0, decoId = 0;
    bool flip = false;
    int cropId = 0;
    std::int64_t cropTime = 0;
};
struct Slot {
    int itemID = 0;
    std::int64_t startTime = 0, endTime = 0;
};
struct Production {
    List<int> showcaseItems = nullptr;
    List<Ref<Slot>> slots = nullptr;
    int x = 0, y = 0;
};
struct Text {
    std::string key, ja, en;
};
struct Login {
    List<Ref<Tile>> tiles;
    List<Ref<Production>> productions;
    List<Ref<Text>> texts;
    Map<int, int> items;
};

const std::string& answer() {
    static const std::string text = [] {
        Login login;
        for (int i = 0; i < 40000; ++i)
            login.tiles.add(make<Tile>(i % 150, i / 150, 1010100 + i, false, 0, 1767225600000 + i));
        for (int i = 0; i < 8000; ++i)
            login.productions.add(make<Production>(List<int>{1, 2, 3, 0, 0, 0},
                                                   List<Ref<Slot>>{make<Slot>(), make<Slot>()}, i, i));
        for (int i = 0; i < 5000; ++i)
            login.texts.add(
                make<Text>("deco_name_" + std::to_string(i), "木のベンチ", "A bench made of \"old\" wood"));
        for (int i = 0; i < 3000; ++i) login.items.set(2000000 + i, i);
        return toJson(login);
    }();
    return text;
}

void intoRecords(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(fromJson<Ref<Login>>(answer()));
    state.SetBytesProcessed(state.iterations() * std::int64_t(answer().size()));
}
void intoRapidjsonDocument(benchmark::State& state) {  // the goal is to be faster than this
    for (auto _ : state) {
        rapidjson::Document document;
        document.Parse(answer().c_str());
        benchmark::DoNotOptimize(document);
    }
    state.SetBytesProcessed(state.iterations() * std::int64_t(answer().size()));
}
void fromRecords(benchmark::State& state) {
    auto login = fromJson<Ref<Login>>(answer());
    for (auto _ : state) benchmark::DoNotOptimize(toJson(login));
}

}  // namespace
FIELDS(Tile, x, y, decoId, flip, cropId, cropTime)
FIELDS(Slot, itemID, startTime, endTime)
FIELDS(Production, showcaseItems, slots, x, y)
FIELDS(Text, key, ja, en)
FIELDS(Login, tiles, productions, texts, items)

BENCHMARK(intoRecords)->Unit(benchmark::kMillisecond);
BENCHMARK(intoRapidjsonDocument)->Unit(benchmark::kMillisecond);
BENCHMARK(fromRecords)->Unit(benchmark::kMillisecond);
