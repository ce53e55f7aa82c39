#pragma once

#include <set>
#include <vector>

#include "farm/grid/Cell.h"
#include "farm/grid/Tile.h"

class DecoObject;
class ExpansionTile;

// Finds what can't stay when a farm is built: players' records may overlap after a change of the tables.
// Of two records for the same cell, the later one goes. Of two decos that overlap, the later one goes, too,
// but a field, tree or building never gives way to another deco: two of these both stay.
class LoadCheck {
public:
    explicit LoadCheck(const List<Handle<ExpansionTile>>& lockedAreas);
    bool Take(const TileData& data);  // false if an earlier record has the same cell
    void Add(const Ref<Tile>& tile);  // in the order of the records

    List<Ref<Tile>> leftovers;

private:
    Handle<DecoObject> InTheWayOf(const DecoObject& deco) const;  // one that can give way, if any
    void Stand(const Handle<DecoObject>& deco, bool on);
    std::vector<Handle<DecoObject>> standing;  // on each cell
    std::set<std::pair<int, int>> taken;       // cells that records have named
};
