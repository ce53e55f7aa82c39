#pragma once

#include "engine/scene/Component.h"

// One of the calls that a component may override. The bits are those of Type::overrides.
struct Callback {
    unsigned bit;
    const char* name;
    void (Component::*call)();
    void operator()(Component& on) const;  // does nothing if `on` doesn't override it; exceptions are logged

    static const Callback Created, Enabled, Started, Update, LateUpdate, Disabled, Destroyed;
};
