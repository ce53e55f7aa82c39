#include "farm/touch/PointerDataController.h"

#include "engine/base/Fields.h"
#include "engine/base/Frame.h"

COMPONENT(PointerDataController, Touchable)
FIELDS(PointerDataController, longTapStartTime, longTapTime, onLongTapStart, onLongTapUpdate, onLongTapCancel,
       onLongTapEnd)

bool PointerDataController::Takes(Kind kind) const {
    return kind == Down || kind == Up || kind == Click || kind == Drag || Touchable::Takes(kind);
}

void PointerDataController::OnTouch(Kind kind, Pointer& pointer) {
    if (pointer.id < -1 || pointer.id > 1) return;
    if (kind == Down) Press(pointer);
    if (kind == Up) return Release(pointer);
    if (kind == Click && !mayTap) return;
    if (kind == Drag) {
        if (!pointers.size()) return;
        if (Ref<Pointer> known = Find(pointer.id)) *known = pointer;
    }
    Touchable::OnTouch(kind, pointer);
    if (kind == Drag) ResetLongTap();
}

void PointerDataController::Press(const Pointer& pointer) {
    if (!pointers.size()) ResetData();
    if (!Find(pointer.id)) pointers.add(make<Pointer>(pointer));
    mayTap = IsFirstSingleTouch(pointer);
    if (first && first->id != pointer.id) {
        if (hasStarted) onLongTapCancel.raise(*first);
        first = nullptr;
        ResetLongTap();
    }
    if (pointers.size() == 1) {
        first = pointers[0];
        isTiming = true;
    }
}

void PointerDataController::Release(Pointer& pointer) {
    if (isTiming && first && first->id == pointer.id) {
        ResetLongTap();
        onLongTapCancel.raise(pointer);
    }
    pointers.remove(Find(pointer.id));
    Touchable::OnTouch(Up, pointer);
}

void PointerDataController::OnUpdate() {
    if (!isTiming) return;
    timer += frame.seconds;
    if (timer <= longTapStartTime) return;
    Ref<Pointer> held = first;
    if (!hasStarted) {
        hasStarted = true;
        onLongTapStart.raise(*held);
    } else if (timer > longTapStartTime + longTapTime) {
        ResetLongTap();
        onLongTapEnd.raise(*held);
    } else {
        onLongTapUpdate.raise(*held);
    }
}

void PointerDataController::ResetLongTap() {
    timer = 0;
    isTiming = hasStarted = false;
}
void PointerDataController::ResetData() {
    ResetLongTap();
    first = nullptr;
    pointers.clear();
}

Ref<Pointer> PointerDataController::Find(int id) const {
    return pointers.find([id](const Ref<Pointer>& each) { return each->id == id; });
}
const Pointer& PointerDataController::GetPointer(int index) const { return *pointers[index]; }
