#pragma once

#include <cstdint>

#include "engine/base/List.h"
#include "engine/base/Set.h"

struct TileData;

// Farm tiles and expansions. See UserDataManager.
class PlayerTiles {
public:
    static constexpr int START_EXPANSION_OPEN_COUNT = 10;

    static void SetTile(const Ref<TileData>& tile);  // in place of the one on its cell
    static void RemoveTile(int x, int y);
    static List<Ref<TileData>> GetTileDataList();
    static std::int64_t GetLastCropCompleteTime();
    static void SetExpansionId(int id);  // opens this area
    static bool IsExpanded(int id);
    static Set<int> GetExpansionHash();  // the open areas
    static int GetExpansionCost();       // of the next area
    static int GetExpansionUnlockLevel();
    // The last level opens all that is left: otherwise the garden or the harbour could stay out of reach.
    static bool CanExpandAtLevel();
    static int CountAreasToExpand();                // how many areas the level lets the player open
    static int GetNowLevelNotExpansionAreaCount();  // the same without the rule for the last level
};
