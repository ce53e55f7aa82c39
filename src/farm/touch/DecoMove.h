#pragma once

#include "engine/base/Event.h"
#include "engine/base/Rect.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "farm/grid/Cell.h"

class DecoMoveTool;
class DecoObject;
class FarmEvent;
class GridController;
class MoveTile;
struct MoveDecoReq;
struct PlaceDecoReq;

// Moves decos that stand on the farm and places new ones. They follow the finger, and nothing is saved until
// the player confirms: then the player's state changes and the server is told. After a placement the next
// copy is offered beside it, as long as there are any in stock.
class DecoMove : public Component {
public:
    Handle<FarmEvent> farm;
    Handle<MoveTile> moveTileTemplate;
    Handle<DecoMoveTool> moveToolTemplate;
    Event<> onPlacingCancelled;  // the player may want to choose another one

    void StartDecoMove(const Handle<DecoObject>& deco);
    void StartDecoMove(const List<Handle<DecoObject>>& which);
    // Takes a new deco from stock and puts it on the nearest place with room, beginning at the middle of the
    // screen; a field goes beside the others.
    void StartPlacing(int decoId);
    bool IsMoving() const { return decos.size() > 0; }
    const List<Handle<DecoObject>>& GetMoveDecos() const { return decos; }

    // ---- While it goes on
    // The finger is put down there, and holds this one or none.
    void Grab(const Handle<DecoObject>& deco, Vec2 world);
    void DragTo(Vec2 world);    // the decos keep their distance to the finger
    void CenterOn(Vec2 world);  // the first one comes to stand there
    void MoveDecoFlip();
    void SelectArrangeDeco(int decoId);  // another variant of the same stock
    // True if the player had scrolled away from what is in hand: the view goes there, so that they see it
    // before they confirm.
    bool ComesBack();

    // ---- Its end
    void DecoMoveEnd();  // saves the decos where they are; those without room go back
    void DecoMoveCancel();
    void MoveDecoPutaway();
    void Abandon();  // cancels it without reopening farm edit or the list to choose from

    // Turns a deco on the farm into another variant of itself, at once.
    void ChangeDecoArrangeImmediately(const Handle<DecoObject>& deco, int decoId);

    static MoveDecoReq CreateMoveDecoReq(const DecoObject& deco, Cell previous);
    static PlaceDecoReq CreatePlaceDecoReq(const DecoObject& deco);

private:
    GridController& Grid() const;
    // Makes the object of a new deco. The stock still counts it until `Place`.
    Handle<DecoObject> TakeFromStock(int decoId, Cell at, bool flip) const;
    bool MoveBesideFields(DecoObject& deco) const;
    Handle<DecoObject> FirstMovable() const;
    void EndLinks() const;
    Cell OnLand(Cell way) const;  // the part of the way that all decos can go together
    void MoveAllBy(Cell way);
    void ShowAsMoving(DecoObject& deco, bool isMoving) const;
    void CreateMoveTool();
    Handle<MoveTile> CreateMoveTile(const DecoObject& deco) const;
    void RefreshPossible();
    Handle<DecoObject> Replace(const Handle<DecoObject>& deco, int decoId) const;

    void Commit(const Handle<DecoObject>& deco);
    void TellMoved(const DecoObject& deco, Cell previous) const;
    void Place(const Handle<DecoObject>& deco) const;
    void PutBack(Handle<DecoObject> deco) const;
    void Finish();
    void ContinuePlacing(const Handle<DecoObject>& last);
    void Follow();
    Routine KeepInSight();
    bool ShowLeader() const;  // false if the view stays
    bool IsIn(Rect screen, const DecoObject& deco) const;
    Cell BesideLast(const DecoObject& last);

    List<Handle<DecoObject>> decos;
    List<Handle<MoveTile>> tiles;  // below the decos
    Handle<DecoMoveTool> tool;
    Cell grabbedCell, grabOffset;  // `grabOffset` leads from `grabbedCell` to the first deco
    bool isGrabbed = false;        // `grabOffset` is set, which the first drag after Grab does
    bool returnsToEdit = false;
    bool isContinuePlacing = false;   // this copy follows another one
    Handle<DecoObject> placedBefore;  // the deco before the last one: the two show where a row leads
    Cell row;                         // from a deco of the row to the next; {} without a row
    Handle<DecoObject> leader;        // the one that the player brings somewhere; the view follows it
    Routine following;
};
