#include "Beginning.h"

#include <fstream>

#include "core/UserDataManager.h"
#include "core/records/ProductionFacilityEntity.h"
#include "core/tables/LevelHolder.h"
#include "core/tables/ProductionBaseHolder.h"
#include "engine/base/Error.h"
#include "engine/base/Fields.h"
#include "engine/base/Json.h"

FIELDS(Beginning, level, coins, jewels, points, recyclePoints, warehouseLevel, items, decos, stories, tiles)

// A facility that stands there is open.
static void place(const Ref<TileData>& tile) {
    UserDataManager::SetTile(tile);
    if (!ProductionBaseHolder::INSTANCE->FindById(UserDataManager::GetDecoStockId(tile->decoId))) return;
    auto building = make<ProductionFacilityData>();
    building->decoId = tile->decoId;
    building->x = tile->x, building->y = tile->y;
    building->completed = true;
    UserDataManager::AddProductionBuildTime(building);
}

void Beginning::give() {
    using User = UserDataManager;
    if (file.empty()) return;
    std::ifstream in(file);
    if (!in) throw Error("there is no beginning in " + file);
    Beginning with = fromJson<Beginning>(std::string{std::istreambuf_iterator<char>(in), {}});

    while (User::GetLevel() < with.level && User::GetNextLevel()) User::LevelUp();
    User::AddCoin(with.coins, true);
    User::AddFreeJewel(with.jewels);
    User::AddSubscriptionPoints(with.points);
    User::AddRecyclePoints(with.recyclePoints);
    if (with.warehouseLevel) User::SetWarehouseLevel(with.warehouseLevel);
    for (const auto& [id, count] : with.items) User::AddItem(id, count, false);
    for (const auto& [id, count] : with.decos) User::AddDeco(id, count, true);
    for (int story : LevelHolder::INSTANCE->GetLevelEventScriptIdsUpTo(with.level))
        User::SetStoryToDone(story);
    for (int story : with.stories) User::SetStoryToDone(story);
    for (const Ref<TileData>& tile : with.tiles) place(tile);
}
