#include <benchmark/benchmark.h>

#include "BenchScene.h"
#include "app/SpriteDirectory.h"
#include "core/CommonUtil.h"
#include "core/UserDataManager.h"
#include "core/Workshop.h"
#include "core/records/TileEntity.h"
#include "core/tables/ProductionItemHolder.h"
#include "engine/system/AtStart.h"
#include "farm/decos/ProductionDecoObject.h"
#include "farm/grid/GridController.h"
#include "farm/services/Facilities.h"
#include "features/production/ProductionCompleteArea.h"
#include "features/production/ProductionManager.h"
#include "ui/popups/PopupManager.h"

// Measures a frame with fifty bakeries, and the opening of a bakery's panel.

namespace {

constexpr int BAKERY = 1040400, FACILITIES = 50;

enum { Idle, Busy, BusyWithGoods };

// Fifty bakeries: all idle, all with a full queue, or all with a full queue and something finished.
void prepare(int state) {
    newBenchScene();
    static bool hasStarted = false;
    if (!std::exchange(hasStarted, true)) AtStart::runAll();
    UserDataManager::GetTileDataList().clear();
    UserDataManager::GetProductionKitchenItemList().clear();
    std::int64_t now = CommonUtil::DeviceTime();
    Ref<ProductionItem> bread = ProductionItemHolder::INSTANCE->FindByDecoId(BAKERY)[0];
    for (int i = 0; i < FACILITIES; ++i) {
        int x = 46 + i % 7 * 3, y = 35 + i / 7 * 3;
        UserDataManager::GetTileDataList().add(make<TileData>(BAKERY, x, y, -1));
        if (state == Idle) continue;
        Workshop bakery = Workshop::Own(BAKERY, x, y);
        if (state == BusyWithGoods) bakery.record->showcaseItems[0] = bread->id;
        while (bakery.HasFreeSlot()) bakery.Cook(*bread, now);
    }
    auto scene = newObject("scene");
    scene->add<SpriteDirectory>();
    auto facilities = scene->add<ProductionManager>();
    facilities->completeAreaTemplate = findTemplate("ProductionCompleteArea")->get<ProductionCompleteArea>();
    instantiate(findTemplate("OwnFarm"));
    instantiate(findTemplate("Popups"));
    Window::paintsFrames = false;
    Engine::run(1.5f);
}

void aFrame(benchmark::State& state) {
    prepare(int(state.range(0)));
    for (auto _ : state) Engine::runFrame(1 / 60.f);
}
BENCHMARK(aFrame)->ArgName("state")->Arg(Idle)->Arg(Busy)->Arg(BusyWithGoods)->Unit(benchmark::kMicrosecond);

// Measures a later opening of the panel: trial runs have loaded its pictures and texts by then.
void aKitchenOpens(benchmark::State& state) {
    prepare(BusyWithGoods);
    auto bakery = GridController::Instance->object.below<ProductionDecoObject>();
    for (auto _ : state) {
        service<Facilities>().OpenPanel(*bakery);
        Engine::runFrame(1 / 60.f);
        state.PauseTiming();
        PopupManager::Instance()->CloseAllNonModalPopups();
        Engine::run(0.5f);
        state.ResumeTiming();
    }
}
BENCHMARK(aKitchenOpens)->Unit(benchmark::kMillisecond);

}  // namespace
