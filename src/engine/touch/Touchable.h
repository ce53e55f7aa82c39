#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "engine/touch/Pointer.h"

// Takes touches of its object and of what is below it, if nothing nearer takes that kind. It takes the kinds
// that somebody listens to. Derive to judge them.
class Touchable : public Component {
public:
    enum Kind {
        Enter,
        Exit,
        Down,
        Up,
        Click,
        StartDrag,
        BeginDrag,
        Drag,
        EndDrag,
        Drop,
        Scroll,
        UpdateSelected,
        Select,
        Deselect,
        Move,
        Submit,
        Cancel
    };
    Event<Pointer&> enter, exit, down, up, click, startDrag, beginDrag, drag, endDrag, drop, scroll,
        updateSelected, select, deselect, move, submit, cancel;
    virtual bool takes(Kind kind) const;
    virtual void OnTouch(Kind kind, Pointer& pointer);
};
