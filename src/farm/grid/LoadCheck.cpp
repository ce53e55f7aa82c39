#include "farm/grid/LoadCheck.h"

#include "farm/grid/ExpansionTile.h"
#include "farm/grid/IsoGrid.h"

static std::size_t at(int x, int y) { return std::size_t(y * IsoGrid::NUM_X + x); }

LoadCheck::LoadCheck(const List<Handle<ExpansionTile>>& lockedAreas) : standing(at(0, IsoGrid::NUM_Y)) {
    for (const Handle<ExpansionTile>& area : lockedAreas) Stand(area, true);
}

bool LoadCheck::Take(const TileData& data) { return taken.emplace(data.x, data.y).second; }

void LoadCheck::Add(const Ref<Tile>& tile) {
    Handle<DecoObject> deco = tile->deco;
    while (Handle<DecoObject> other = InTheWayOf(*deco)) {
        if (deco->IsProductionDeco() && other->IsProductionDeco()) break;
        if (!deco->IsProductionDeco()) {
            leftovers.add(tile);
            return;
        }
        leftovers.add(other->GetTile());
        Stand(other, false);
    }
    Stand(deco, true);
}

Handle<DecoObject> LoadCheck::InTheWayOf(const DecoObject& deco) const {
    Handle<DecoObject> found;
    Cell from = deco.GetGrid();
    for (int y = from.y; y < from.y + deco.GetSize(); ++y)
        for (int x = from.x; x < from.x + deco.GetSize(); ++x)
            if (const Handle<DecoObject>& other = standing[at(x, y)];
                other && (!found || !other->IsProductionDeco()))
                found = other;
    return found;
}
void LoadCheck::Stand(const Handle<DecoObject>& deco, bool on) {
    Cell from = deco->GetGrid();
    for (int y = from.y; y < from.y + deco->GetSize(); ++y)
        for (int x = from.x; x < from.x + deco->GetSize(); ++x) {
            Handle<DecoObject>& cell = standing[at(x, y)];
            if (on && !cell) cell = deco;
            if (!on && cell == deco) cell = nullptr;
        }
}
