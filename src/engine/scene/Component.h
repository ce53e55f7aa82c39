#pragma once

#include "engine/scene/Object.h"

class Routine;

// Behaviour of an object. Derive, override what you need, and declare it with COMPONENT (Fields.h). The
// constructor only sets values, since templates are built with it too. What these calls throw is caught and
// logged. In each frame, the components that were made first are called first.
class Component : public Living {
public:
    Object& object;
    bool enabled() const;
    void enable(bool on = true);
    // Its first step is taken now. It ends with this component, and when its object is hidden.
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
