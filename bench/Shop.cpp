// The shop fills all its pages anew while the farm is on the screen, with each level and whenever something
// is new. It should take less than a frame, 16 ms.

#include <benchmark/benchmark.h>

#include "BenchScene.h"
#include "app/AssetBundleManager.h"
#include "app/SpriteDirectory.h"
#include "core/UserDataManager.h"
#include "core/records/AccountEntities.h"
#include "core/records/DailyShopEntity.h"
#include "core/tables/ShopDailyHolder.h"
#include "engine/system/AtStart.h"
#include "features/shop/UiShopArea.h"
#include "features/shop/UiShopButton.h"

static void prepare() {
    constexpr int PLACES = 6;
    newBenchScene();
    AtStart::runAll();
    AssetBundleManager::SetAllAssetsLoaded(true);
    UserDataManager::SetLevel(30);
    UserDataManager::AddRecyclePoints(100);
    GameData::INSTANCE->iapActivationData->enable = true;
    for (int i = 0; i < PLACES; ++i) {
        const ShopDaily& row = *ShopDailyHolder::INSTANCE->FindAll()[i * 3];
        Ref<DailyShopItem> offer =
            GameData::INSTANCE->dailyShopList->dailyShopItems.add(make<DailyShopItem>());
        offer->id = row.id;
        offer->coinPrice = row.cost_coin;
        offer->jewelPrice = row.cost_jewel;
        offer->presentType = PresentType(row.type);
        offer->presentCode = row.target_id;
        offer->presentAmount = row.num;
    }
    newObject("sprites")->add<SpriteDirectory>();
    instantiate(findTemplate("Popups"));
    instantiate(findTemplate("UiShopArea"));
    Window::paintsFrames = false;
    Engine::run(0.5f);
}

static void fillAnew(benchmark::State& state) {
    prepare();
    for (auto _ : state) {
        UiShopArea::instance->InitContents();
        Engine::runFrame(1 / 60.f);
    }
    Window::paintsFrames = true;
    state.counters["goods"] = UiShopArea::instance->page->all<UiShopButton>().size();
}
BENCHMARK(fillAnew)->Unit(benchmark::kMillisecond);
