#include <algorithm>

#include "core/GameData.h"
#include "core/UserDataManager.h"
#include "core/records/CoreEntity.h"
#include "core/records/TileEntity.h"
#include "core/tables/DecoHolder.h"
#include "core/tables/ExpansionHolder.h"
#include "core/tables/SettingHolder.h"
#include "core/userdata/Amount.h"

namespace {

// A cache of how often each deco stands on a farm, since the limits of all decos may be checked in every
// frame. It is counted anew after every change, and for another list of tiles.
struct PlacedCounts {
    List<Ref<TileData>> of = nullptr;
    int size = 0;
    Map<int, int> byDeco;

    const Map<int, int>& Of(const List<Ref<TileData>>& tiles) {
        if (of == tiles && size == tiles.size()) return byDeco;
        of = tiles;
        size = tiles.size();
        byDeco = {};
        for (const Ref<TileData>& tile : tiles) byDeco.set(tile->decoId, byDeco.get(tile->decoId) + 1);
        return byDeco;
    }
    void Forget() { of = nullptr; }
} placedCounts;

int positionOf(int x, int y) {
    List<Ref<TileData>> tiles = UserDataManager::GetTileDataList();
    for (int i = 0; i < tiles.size(); ++i)
        if (tiles[i]->x == x && tiles[i]->y == y) return i;
    return -1;
}

int expansionCount() { return UserDataManager::GetExpansionHash().size(); }

}  // namespace

void PlayerTiles::SetTile(const Ref<TileData>& tile) {
    int position = positionOf(tile->x, tile->y);
    if (position >= 0)
        GetTileDataList()[position] = tile;
    else
        GetTileDataList().add(tile);
    placedCounts.Forget();
}
void PlayerTiles::RemoveTile(int x, int y) {
    int position = positionOf(x, y);
    if (position >= 0) GetTileDataList().removeAt(position);
    placedCounts.Forget();
}
List<Ref<TileData>> PlayerTiles::GetTileDataList() { return GameData::INSTANCE->tileData->tileData; }
std::int64_t PlayerTiles::GetLastCropCompleteTime() {
    std::int64_t last = 0;
    for (const Ref<TileData>& tile : GetTileDataList()) last = std::max(last, tile->cropTime);
    return last;
}
// Not in PlayerInventory.cpp, since it needs the cache above.
int PlayerInventory::CountNumPlacedDecos(int decoId) {
    const Map<int, int>& placed = placedCounts.Of(PlayerTiles::GetTileDataList());
    int count = 0;
    for (int variant : DecoHolder::INSTANCE->FindArrangeDecoIds(UserDataManager::GetDecoBaseId(decoId)))
        count += placed.get(variant);
    return count;
}

void PlayerTiles::SetExpansionId(int id) { GetExpansionHash().add(id); }
bool PlayerTiles::IsExpanded(int id) { return GetExpansionHash().has(id); }
Set<int> PlayerTiles::GetExpansionHash() { return GameData::INSTANCE->coreData->expansion; }
int PlayerTiles::GetExpansionCost() {
    std::int64_t first = SettingHolder::INSTANCE->FindByKey("expansion_coin1")->value;
    return toAmount(first + std::int64_t(expansionCount()) *
                                SettingHolder::INSTANCE->FindByKey("expansion_coin2")->value);
}

// At level 4, the player may have 13 open areas, and three more with every further level.
static constexpr int FIRST_EXPANSION_LEVEL = 4, EXPANSIONS_PER_LEVEL = 3;
int PlayerTiles::GetExpansionUnlockLevel() {
    return std::max(expansionCount() - START_EXPANSION_OPEN_COUNT, 0) / EXPANSIONS_PER_LEVEL +
           FIRST_EXPANSION_LEVEL;
}
static bool isAtLastLevel() { return !UserDataManager::GetNextLevel(); }
bool PlayerTiles::CanExpandAtLevel() {
    return isAtLastLevel() || UserDataManager::GetLevel() >= GetExpansionUnlockLevel();
}
int PlayerTiles::CountAreasToExpand() {
    if (!isAtLastLevel()) return GetNowLevelNotExpansionAreaCount();
    int count = 0;
    for (const Ref<Expansion>& area : ExpansionHolder::INSTANCE->rows)
        count += !area->cant_unlock && !IsExpanded(area->id);
    return count;
}
int PlayerTiles::GetNowLevelNotExpansionAreaCount() {
    int level = UserDataManager::GetLevel();
    if (level < FIRST_EXPANSION_LEVEL) return 0;
    int allowed = (level - FIRST_EXPANSION_LEVEL + 1) * EXPANSIONS_PER_LEVEL + START_EXPANSION_OPEN_COUNT;
    return std::max(allowed - expansionCount(), 0);
}
