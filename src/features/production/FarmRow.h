#pragma once

#include "engine/scene/Tween.h"
#include "engine/touch/Pointer.h"
#include "farm/panels/DecoPanel.h"

class DragIcon;
class FarmRowItem;

// A row of items at the lower edge of the screen, to be dragged over fields or trees. The first deco must be
// the one that was touched, others may follow in any order. The row sinks away once a deco has taken
// something, and then closes when the finger is lifted.
class FarmRow : public DecoPanel {
public:
    Handle<Object> body;                // sinks away
    Handle<Object> view;                // shows the things, as many as fit
    Handle<Object> friendFigure, hint;  // a character behind the row, and the words that tell what to do
    Handle<DragIcon> dragIcon;          // the template of what follows the finger
    float smallestWidth = 480, margin = 122;  // the row's least width, and its margin around the items

    void SetUp(const Handle<DecoObject>& deco) override;
    void OnCreated() override;
    void OnPointerDown(Pointer& pointer);
    void OnDrag(Pointer& pointer);
    void OnPointerUp(Pointer& pointer);
    void OnUpdate() override;
    void OnEnabled() override;
    void OnDisabled() override;

protected:
    // The finger has dragged `item` over `deco`. Returns whether the deco took something.
    virtual bool Use(FarmRowItem& /*item*/, const Handle<DecoObject>& /*deco*/) { return false; }
    // The deco for which the row stays open; none: it may sink away.
    virtual Handle<DecoObject> StillNeededBy() const { return nullptr; }
    virtual bool IsBusy() const { return false; }  // nothing can be lifted now
    // Fits the row to the width of its items. `isFriendInSight`: they leave the character free. Otherwise the
    // character stands higher, and the hint stays hidden until TellHow().
    void FitWidth(float contents, bool isFriendInSight);
    void LetGo();  // puts the lifted item back
    Handle<DecoObject> touched;

private:
    void PlaceHint(float raised);
    static void MakeRoom(int rows);
    void ShowDecoAbove() const;
    float NeighboursBelow() const;  // how far decos of the same kind reach below the touched one
    Handle<FarmRowItem> ItemAt(Vec2 screen) const;
    void PassOver(Vec2 to);
    bool UseAt(Vec2 screen);
    void Sink();
    void TellHow();

    Handle<FarmRowItem> held;
    Handle<DragIcon> lifted;
    Vec2 finger;
    float friendHeight = 0;
    Vec2 hintPlace;
    bool isDragging = false, isUsed = false, isSunk = false;
    Tween sinking, telling;
};
