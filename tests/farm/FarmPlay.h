#pragma once

#include "FarmStage.h"
#include "farm/decos/DecoObject.h"
#include "farm/touch/DecoMove.h"
#include "farm/touch/FarmEvent.h"

// A farm with its page, played with fingers through the platform's own events.
class FarmPlay : public FarmStage {
protected:
    void Open();  // call it when the player's state is ready

    Vec2 OnScreen(Cell cell) const;
    void Finger(int id, Vec2 at, bool isDown);  // presses, moves or lifts it, and a frame passes
    void Lift(int id);
    void Tap(Vec2 at);
    void Tap(Cell cell) { Tap(OnScreen(cell)); }
    void Drag(Vec2 from, Vec2 to, int frames = 10);  // and lifts the finger
    void Click(const std::string& name);             // a button
    void Carry(const std::string& name, Cell to);    // a seed or basket, from its row
    Handle<DecoObject> DecoAt(Cell cell) const { return grid->GetDecoFromGrid(cell); }

    Handle<FarmEvent> farm;
    Handle<DecoMove> move;

private:
    Vec2 fingers[2];
    bool isHeld[2] = {};
};
