#pragma once

#include "farm/decos/DecoObject.h"

class Image;
struct Expansion;

// Land of 5 by 5 cells that isn't the player's yet. A sign stands on it when it can be bought. Some land has
// a tree, which comes with it.
class ExpansionTile : public DecoObject {
public:
    Handle<Image> ground, signboard;
    Ref<Expansion> area;

    void ShowBackground();  // shows the land with the farm's current background
    void InitSignboard();
    bool CanExpansion() const;        // the player's level is high enough, and open land is beside it
    bool IsExtendedAdjacent() const;  // open land is beside it
    void Carry(const Handle<DecoObject>& deco);  // the deco that comes with the land; it can't be touched
    const Handle<DecoObject>& ExpansionDeco() const { return carried; }

    bool IsProductionDeco() const override { return true; }
    // On its cells, since its ground's picture reaches over other land; and where its tree hides open land.
    bool IsPictureAt(Vec2 world) const override;
    void SetSortingOrder() override;
    void OnCreated() override;

protected:
    const Canvas& SortingAt(Vec2 world) const override;

private:
    bool IsTreeAt(Vec2 world) const;
    bool IsExtended(Cell other) const;
    Handle<DecoObject> carried;
};
