#pragma once

#include "engine/scene/Object.h"

class Routine;

// Behaviour of an object. Derive, override the callbacks you need, and declare the class with COMPONENT
// (Fields.h). The constructor may only set values, since it also runs for templates. Exceptions from
// callbacks are caught and logged. In each frame, the components that were made first are called first.
class Component : public Living {
public:
    Object& object;
    bool enabled() const;
    void enable(bool on = true);
    // Runs the routine up to its first wait. It stops when the object is hidden or this component destroyed.
    // On a hidden object it doesn't start, which is logged.
    Routine start(Routine routine);

    virtual void OnCreated() {}  // once, inside the call that made it, hidden or not
    virtual void OnEnabled() {}  // at once, whenever it becomes active
    virtual void OnStarted() {}  // once, before its first update
    virtual void OnUpdate() {}
    virtual void OnLateUpdate() {}  // after updates, routines, tweens and animations
    virtual void OnDisabled() {}
    virtual void OnDestroyed() {}

protected:
    Component();

private:
    struct ComponentInside* inside;
    friend struct Engine;
};
