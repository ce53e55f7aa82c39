#pragma once

#include "engine/touch/Touchable.h"

// Hears every touch of the farm. It knows which pointers are down, notices when the first one is held for
// long, and tells the farm's other components by its events: those of Touchable and the ones below. Two
// fingers or the left mouse button count; all others are ignored. Two fingers zoom, so neither of them taps
// when it leaves.
class PointerDataController : public Touchable {
public:
    float longTapStartTime = 0.5f;  // until a hold counts as a long tap
    float longTapTime = 1;          // from there until the long tap is complete
    Event<Pointer&> onLongTapStart, onLongTapUpdate, onLongTapCancel, onLongTapEnd;

    int GetCurrentTouchCount() const { return pointers.size(); }
    const Pointer& GetPointer(int index) const;  // in the order in which they came
    // Whether it is the first finger, without a second one, or the mouse.
    bool IsFirstSingleTouch(const Pointer& pointer) const { return pointer.id <= 0 && pointers.size() < 2; }
    float GetLongTapProgress() const { return (timer - longTapStartTime) / longTapTime; }
    void ResetData();  // as if nothing were touched

    bool Takes(Kind kind) const override;
    void OnTouch(Kind kind, Pointer& pointer) override;
    void OnUpdate() override;

private:
    void Press(const Pointer& pointer);
    void Release(Pointer& pointer);
    void ResetLongTap();
    Ref<Pointer> Find(int id) const;

    List<Ref<Pointer>> pointers;  // copies, as they were at their last event
    Ref<Pointer> first;           // the one that may become a long tap
    float timer = 0;
    bool isTiming = false, hasStarted = false;
    bool mayTap = false;  // false from a second finger's touch until one is put down alone
};
