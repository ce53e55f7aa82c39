// What a usual call costs the frames in which it is made and answered: ten edits of the farm, and a small
// answer.

#include <benchmark/benchmark.h>

#include "engine/base/Json.h"
#include "net/wire/ApiResponse.h"
#include "net/wire/FarmApi.h"
#include "net/wire/WireFormat.h"

namespace {

const std::string key(32, 'k');

void MakeARequest(benchmark::State& state) {
    for (auto _ : state) {
        UpdateFarmReq batch;
        for (int i = 0; i < 10; ++i) {
            PlaceDecoReq request;
            request.x = i;
            batch.actions.add(make<FarmAction>(toJson(request), FarmActionType::DECO_CREATE));
        }
        benchmark::DoNotOptimize(WireFormat::Pack(toJson(batch), key));
    }
}
BENCHMARK(MakeARequest)->Unit(benchmark::kMicrosecond);

void ReadAnAnswer(benchmark::State& state) {
    ApiResponse answer{make<Session>(WireFormat::KeyList(key), "0123456789abcdef0123456789abcdef")};
    std::string body = WireFormat::Pack(toJson(answer), key);
    for (auto _ : state) benchmark::DoNotOptimize(fromJson<ApiResponse>(WireFormat::Unpack(body, key)));
}
BENCHMARK(ReadAnAnswer)->Unit(benchmark::kMicrosecond);

}  // namespace
