#pragma once

#include "engine/touch/Touchable.h"

// Turns the pointers of each frame into touches. Derive to change the rules.
class TouchInput : public Component {
public:
    Handle<Object> selected;
    float dragThreshold = 10;
    Pointer* pointer(int id);  // null if there is none
    virtual void Process();
    virtual void OnPress(Pointer& pointer);
    virtual void OnRelease(Pointer& pointer);
    virtual void OnMove(Pointer& pointer);  // enter and exit, then the drag
    bool send(Handle<Object> to, Touchable::Kind kind, Pointer& pointer);
    Handle<Object> sendUp(Handle<Object> from, Touchable::Kind kind,
                          Pointer& pointer);  // to it or the nearest above that takes it
};
