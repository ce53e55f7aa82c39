#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "engine/touch/Pointer.h"

// Takes touches of its object and of what is below it, if nothing nearer takes that kind. By itself it takes
// the kinds of touches that have listeners. Derive to react to touches, or to keep some from the listeners.
class Touchable : public Component {
public:
    enum Kind {
        Enter,
        Exit,
        Down,
        Up,
        Click,
        StartDrag,  // pressed, and a drag may follow
        BeginDrag,  // moved far enough
        Drag,
        EndDrag,
        Drop,  // what was dragged is let go over this
        Scroll,
        UpdateSelected,  // each frame
        Select,
        Deselect
    };
    Event<Pointer&> enter, exit, down, up, click, startDrag, beginDrag, drag, endDrag, drop, scroll,
        updateSelected, select, deselect;
    Event<Pointer&>& of(Kind kind);
    const Event<Pointer&>& of(Kind kind) const { return const_cast<Touchable*>(this)->of(kind); }

    virtual bool Takes(Kind kind) const;
    virtual bool TakesDrag(Vec2 way) const;  // false: a containing object gets drags in this direction
    virtual void OnTouch(Kind kind, Pointer& pointer);  // tells the listeners
};
