#pragma once

#include "engine/base/Event.h"
#include "engine/base/Rect.h"
#include "engine/scene/Routine.h"
#include "farm/grid/Cell.h"
#include "farm/grid/Tile.h"

class CharacterManager;
class DecoObject;
class ExpansionTile;
class FarmGround;
class FarmRecords;
class GridLines;

// A farm: it makes the decos and locked areas from a player's records, knows what stands where, and changes
// the records when something is moved or put away. The player's farm builds itself; a visited farm is
// handed its records.
class GridController : public Component {
public:
    static Handle<GridController> Instance;  // the player's own farm, for code that belongs to no farm

    bool isPlayersFarm = true;
    Handle<Object> groundObjects, decoObjects;  // containers: what lies on the ground, what stands on it
    Handle<FarmGround> ground;
    Handle<GridLines> lines;
    Handle<CharacterManager> characters;
    Handle<ExpansionTile> expansionTemplate;
    Event<> onBackgroundChanged;

    // Call this before OnCreated; afterwards use Load.
    void SetRecords(const Ref<FarmRecords>& from) { records = from; }
    void Load(const Ref<FarmRecords>& from);  // replaces the whole farm
    FarmRecords& Records() const { return *records; }
    bool IsTileInitialized() const { return initialized; }  // overlapping decos have been put away

    // ---- What is there
    const List<Ref<Tile>>& GetTileList() const { return tiles; }
    const List<Handle<ExpansionTile>>& GetExpansionTileList() const { return lockedAreas; }
    Ref<Tile> GetTile(Cell from) const;                 // the one whose own x and y are `from`
    Handle<DecoObject> GetDecoFromGrid(Cell at) const;  // the one that covers the cell
    Handle<ExpansionTile> GetExpansionTile(Cell at) const;
    Handle<DecoObject> GetHome() const;
    // Decos and locked areas whose picture is there, the nearest to the viewer first.
    List<Handle<DecoObject>> GetDecosAt(Vec2 world) const;
    List<Handle<DecoObject>> GetDecosIn(Rect world) const;

    bool IsHidden(const DecoObject& deco) const;  // behind others: a finger hardly finds it

    bool IsEnterTile(Cell at) const;  // a character may stand there
    bool IsOnWater(Cell at) const;
    // Whether nothing else is where the deco is now: no other deco, as it stands or is being moved, and no
    // locked area.
    bool IsFree(const DecoObject& deco) const;
    // Free, not hidden by other decos, and not hiding a field, tree or building. Flat and small decos count
    // as hiding nothing.
    bool IsGoodPlace(const DecoObject& deco) const { return IsFree(deco) && !FlawsOfPlace(deco); }
    // The same for the next deco of a row, which may be hidden: a fence goes on behind a barn.
    bool IsGoodForRow(const DecoObject& deco) const;
    // Moves the deco to the nearest good place, or else to the best one with room. False if there is none:
    // then it stays.
    bool MoveToRoomInSight(DecoObject& deco) const;
    bool MoveNearHome(DecoObject& deco) const;  // to a place with room near the house, if there is one
    // Moves the deco to a good place that touches `other`. False if there is none: then it stays.
    bool MoveBeside(DecoObject& deco, const DecoObject& other) const;
    // Whether its cells are free in the saved records. Decos that are moved together are saved one by one,
    // and each frees its old cells for the others.
    bool CanChangeMoveDecoTile(const DecoObject& deco) const;

    // ---- Changes. The caller tells the server of moves and placements.
    Handle<DecoObject> ObjectCreate(int decoId, Cell at, bool flip);  // not saved yet; none: no such deco
    Handle<DecoObject> ObjectCreate(int decoId, const TileData& data);
    void MoveDecoTileChange(const Handle<DecoObject>& deco);  // saves it where it is now
    void PutAwayDeco(const Handle<DecoObject>& deco);         // into stock, and tells the server
    void RemoveExpansionTile(const ExpansionTile& tile);      // after the land was bought

    // ---- Look
    void SetGridHide(bool hide);
    void SetAllDecoAnimationsEnabled(bool enabled);
    void ChangeBackground();   // after the background in the records has changed
    void InitExpansionTile();  // shows the signs on land that can be bought
    void OnLevelChange() { InitExpansionTile(); }

    void OnCreated() override;

private:
    void CreateExpansionTiles();
    List<Ref<Tile>> CreateDecos();
    Routine PutAwayLeftovers(List<Ref<Tile>> leftovers);
    void SetDecoToTile(const Ref<TileData>& data, const Handle<DecoObject>& deco);
    void Forget(const Ref<Tile>& tile);
    // `seenAt` is where the player has dragged it.
    void PutAway(int decoId, const Ref<TileData>& data, Cell from, Cell seenAt);
    void MoveProduction(const DecoObject& deco, Cell before);
    int FlawsOfPlace(const DecoObject& deco) const;
    int HiddenParts(const DecoObject& deco, float edge) const;
    bool HidesWork(const DecoObject& deco) const;

    Ref<FarmRecords> records;
    List<Ref<Tile>> tiles;
    List<Handle<ExpansionTile>> lockedAreas;
    Routine settling;  // until what can't stay has been put away
    bool initialized = false;
};
